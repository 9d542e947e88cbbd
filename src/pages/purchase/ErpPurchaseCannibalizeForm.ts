/*
 * Edits the transfer of goods from one team's warehouse to another's. Each side has a team, a date
 * and a warehouse, and the warehouse stays locked until its team is known. Picking a team or a
 * date runs a rule from transferRules, whose answer may be shown to the user. The goods rows hang
 * on the sending side, so changes of its team or warehouse first ask about the rows already
 * entered.
 */
import { warehouses } from '@/bills/purchase/choices'
import { checkTransfer, transfer, type Transfer } from '@/bills/purchase/warehouse/transfer'
import { transferLine } from '@/bills/purchase/warehouse/transferLine'
import {
  afterExportTeam,
  afterExportTime,
  afterFoldTeam,
  afterFoldTime,
} from '@/bills/purchase/warehouse/transferRules'
import { assign, fields, section } from '@/fields'
import { billForm, head, mayEmpty, rowList } from '@/frames/form'
import { toast } from '@/platform'
import { teams } from '@/qx-components/pickers'

export default billForm(transfer, {
  sections(bill) {
    const f = fields(bill)
    // Turns a rule into a pick handler. The rule runs on the bill after each pick; a returned text
    // is shown as a toast, while undefined stays silent.
    const follow = (rule: (bill: Transfer) => string | undefined) => () => {
      const reason = rule(bill)
      if (reason) void toast(reason)
    }
    return [
      section('基本信息', [
        head(bill),
        f.area('purchaseUse', '物品用途', { required: '请选择物品用途!' }),
        f.area('remark', '备注'),
      ]),
      section('调出信息', [
        f.pick('exportTeamId', '调出团队', teams, {
          required: true,
          query: { tdlx: 3 },
          // Asked before the sending team changes, since the rows were entered for the former one.
          // The receiving team has no such question.
          accept: () => mayEmpty(bill.detailList, '团队', '明细表'),
          onPick: follow(afterExportTeam),
        }),
        f.datetime('exportTime', '调出日期', { required: true, onPick: follow(afterExportTime) }),
        f.dropdown('exportWarehouse', '调出仓库', warehouses, {
          text: 'storehouseName',
          query: { department: bill.exportTeamId },
          required: true,
          locked: !bill.exportTeamId && '请先选择调出团队',
          // The same question for the warehouse, which must come before the rows are cleared
          // below.
          accept: () => mayEmpty(bill.detailList, '仓库', '明细表'),
          // Another warehouse starts with an empty list, so no row of the former one stays on the
          // bill.
          onPick: () => assign(bill, { detailList: [] }),
        }),
      ]),
      section('物资明细', [rowList(bill, 'detailList', transferLine(bill))]),
      section('调入信息', [
        f.pick('foldTeamId', '调入团队', teams, { required: true, query: { tdlx: 3 }, onPick: follow(afterFoldTeam) }),
        f.datetime('foldTime', '调入日期', { required: true, onPick: follow(afterFoldTime) }),
        f.dropdown('foldWarehouse', '调入仓库', warehouses, {
          text: 'storehouseName',
          query: { department: bill.foldTeamId },
          required: true,
          locked: !bill.foldTeamId && '请先选择调入团队',
        }),
      ]),
      section('附件信息', [f.files('purchaseFile')]),
    ]
  },
  check: checkTransfer,
})
