/*
 * Builds the form for borrowing contracts: whose contracts, whether they leave the house, when
 * they come back and why. Fields depend on earlier answers, so each choice clears the answers that
 * rested on it.
 */
import dayjs from 'dayjs'
import { borrowing } from '@/bills/contract/borrow/borrowing'
import { assign, fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { companies, contracts } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { today } from '@/utils/dates'

export default billForm(borrowing, {
  sections(bill) {
    const f = fields(bill)
    // The return day is bounded by the borrow date, so it goes when that date changes or the
    // answer about returning does.
    const dropReturnDay = () => assign(bill, { predictReturnDate: '' })
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
        f.pick('applyCompany', '签订公司', companies, {
          required: '请输入签订单位!',
          // The contracts offered are those of the chosen company. With none chosen, '-1' is sent
          // as `signUnit`.
          onPick: () => assign(bill, { contractId: '' }),
        }),
        f.pick('contractId', '合同名称', contracts, {
          multi: true,
          required: '请输入合同名称!',
          placeholder: '请选择合同编号',
          query: { allList: true, status: '2', showName: '1', signUnit: bill.applyCompany || '-1' },
          // Two contracts named A and B are stored as 'A,B'.
          onPick: chosen => chosen.length && assign(bill, { contractName: chosen.map(one => one.htmc).join(',') }),
        }),
        f.radio('takeout', '是否外带', 'yes_no', {
          // '0' hides the return day until the user says the contract will be returned.
          onPick: () => assign(bill, { giveBack: '0', predictReturnDate: '' }),
        }),
        is(bill.takeout, 1) && f.radio('giveBack', '是否归还', 'yes_no', { onPick: dropReturnDay }),
        f.date('borrowDate', '借阅日期', {
          required: '请输入借阅日期!',
          min: today(),
          onPick: bill.borrowDate ? dropReturnDay : undefined,
        }),
        is(bill.giveBack, 1) &&
          f.date('predictReturnDate', '预计归还日期', {
            required: true,
            min: bill.borrowDate,
            // Without a borrow date the day is compared with itself and passes.
            check: day => dayjs(day).isBefore(bill.borrowDate || day, 'day') && '预计归还日期必须大于借阅日期！',
          }),
        f.number('borrowCount', '份数', { digit: 0, min: 0 }),
        // A text that is there and still counts as missing is all blanks.
        f.area('borrowCause', '借阅事由', { required: bill.borrowCause ? 'borrow_cause不能为空白字符串' : true }),
        f.area('remark', '备注'),
      ]),
      section('申请附件', [f.files('applyUpload')]),
    ]
  },
})
