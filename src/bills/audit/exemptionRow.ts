/*
 * Describes how the exemption rows of a disclaimer are named, edited and displayed. The row's type
 * decides which of three party fields the editor offers, and `partiesOf` rewrites all three
 * parties when a type is picked. Editor and display lines draw on the dictionaries kept for the
 * bill.
 */
import { isPositive } from '@/bills/shared/amounts'
import { assign, fields } from '@/fields'
import { coded } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { toast } from '@/platform'
import { exemptionObjects, paymentNodesPopup, personsPopup, teamsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { filterMultiDictText } from '@/utils/dictionaries'
import { money } from '@/utils/money'
import { dictionariesOf } from './dictionaries'
import type { Disclaimer } from './disclaimer'
import { endBounds, exemptedParty, Exemption, monthsOf, partiesOf, PROJECT_HEADS, TEAM, UNDERTAKER } from './exemption'

function editorFields(row: Shown<Exemption>, bill: Disclaimer) {
  const f = fields(row)
  // The bounds of the end month depend on the begin month, so a new begin month empties the end:
  // 2024-07 fits a start in 2024-05 but not one in 2024-02.
  const dropEnd = () => assign(row, { exemptionDateEnd: '' })
  return [
    f.pick('paymentName', '款项名称', paymentNodesPopup, { required: true, query: { contractId: bill.contractId } }),
    f.money('amountReceivable', '应收金额（元）', {
      required: true,
      placeholder: '请输入金额',
      check: isPositive('请输入应收金额!'),
    }),
    f.dict('exemptionType', '豁免类型', 'exemption_type', {
      required: true,
      placeholder: '请选择类型',
      // Types 1 and 2 copy the team or undertaker from the bill, which is why those fields are
      // readonly. The parties of the other types become null. `partiesOf` reads the type from the
      // row, so the pick has to be stored there first.
      onPick: () => assign(row, partiesOf(row, bill)),
    }),
    is(row.exemptionType, TEAM) &&
      f.pick('exemptionManagementTeam', '豁免对象', teamsPopup, { readonly: true, query: { tdlx: 1 } }),
    is(row.exemptionType, UNDERTAKER) && f.pick('exemptionUndertaker', '豁免对象', personsPopup, { readonly: true }),
    is(row.exemptionType, PROJECT_HEADS) &&
      f.pick('exemptionProjectHead', '豁免对象', exemptionObjects, {
        multi: true,
        query: { projectId: bill.projectId, dictOptions: { empId: dictionariesOf(bill).dictOptions.empId } },
      }),
    f.date('exemptionDateBegin', '豁免考核起始月份', {
      mode: 'year-month',
      required: true,
      placeholder: '请选择起始月份',
      onPick: dropEnd,
    }),
    f.date('exemptionDateEnd', '豁免考核结束月份', {
      mode: 'year-month',
      required: true,
      placeholder: '请选择结束月份',
      ...endBounds(row.exemptionDateBegin),
      onPick(month) {
        // Months written as YYYY-MM sort as text in calendar order, so "2024-12" comes before
        // "2025-01" without parsing. An end in the begin month is accepted.
        if (!row.exemptionDateBegin || row.exemptionDateBegin <= month) return
        void toast('结束日期必须大于起始日期！')
        dropEnd()
      },
    }),
    f.money('exemptionPenaltyAmount', '豁免罚款金额（元）', { required: true }),
  ]
}

export function exemptionRow(bill: Disclaimer): RowKind<Exemption> {
  const dictionaries = dictionariesOf(bill)
  return {
    record: Exemption,
    // An empty result falls back to a numbered name, such as 款项2 for place 2. `dictOptions` is
    // reactive, so the real name can appear once the table has arrived.
    name: (row, place) => filterMultiDictText(dictionaries.dictOptions.paymentName, row.paymentName) || `款项${place}`,
    // The payment nodes are queried by contract, so a row could not be filled in without one.
    // `false` permits adding.
    mayAdd: () => !bill.contractId && '请确保您选择了项目并且该项目有收款合同！',
    fields: row => editorFields(row, bill),
    lines: row => [
      ['款项名称', dictionaries.text('paymentName', row.paymentName)],
      ['应收金额（元）', row.amountReceivable],
      ['豁免类型', coded(row.exemptionType, 'exemption_type')],
      ['豁免对象', exemptedParty(row, dictionaries)],
      ['豁免考核月份', monthsOf(row, '~')],
      ['罚款金额（元）', money(row.exemptionPenaltyAmount)],
    ],
    words: { editor: '免责信息', none: '暂无相关数据' },
  }
}
