/*
 * Form for a computer purchase: the purchase itself, what happens to the old machine, and a list
 * of laptops. The receiving team and person are asked for only when the old computer is handed
 * over.
 */
import { computerPurchase, handsOverOldOne, laptopRow } from '@/bills/office/computerPurchase'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { personsPopup, teams } from '@/qx-components/pickers'

const required = true

export default billForm(computerPurchase, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('新增', [
        head(bill),
        f.pick('teamId', '所属团队', teams, { required, query: { tdlx: 3 } }),
        f.money('purchaseMoney', '购买金额(元)', { required }),
        f.date('purchaseDate', '购买日期', { required: '请输入购买日期!' }),
        f.dict('oldComputerProcessMode', '原办公电脑处理方式', 'old_computer_process_mode', {
          required,
          // Any new choice clears the receiver, so a team or person from an earlier choice is not
          // left behind in hidden fields.
          onPick: () => assign(bill, { receiveTeam: '', receivePeople: '' }),
        }),
        handsOverOldOne(bill) && f.pick('receiveTeam', '接收团队', teams, { required, query: { tdlx: 3 } }),
        handsOverOldOne(bill) && f.pick('receivePeople', '接收人', personsPopup, { required }),
        f.area('remark', '备注'),
      ]),
      section('电脑明细', [rowList(bill, 'detailList', laptopRow)]),
      section('附件信息(发票、购买记录)', [f.files('attachments')]),
    ]
  },
  // An empty laptop list is answered with this message.
  check: bill => !bill.detailList.length && '请添加电脑明细',
  buttons: { submit: '保存提交' },
})
