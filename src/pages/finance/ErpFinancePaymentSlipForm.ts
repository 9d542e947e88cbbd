/*
 * Builds the payment slip form. Fees and payee hang on the chosen team and company, so both
 * pickers ask by way of `mayEmpty` before a change and clear that data after it. The helpers from
 * setup are spread into the same two pickers.
 */
import { noPayee } from '@/bills/finance/paymentSlip/payee'
import { paymentSlip } from '@/bills/finance/paymentSlip/paymentSlip'
import { categoryFields, checkSlip, slipSections } from '@/bills/finance/paymentSlip/slipSections'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { assign, fields, section } from '@/fields'
import { billForm, head, mayEmpty } from '@/frames/form'
import { companies, teams } from '@/qx-components/pickers'

export default billForm(paymentSlip, {
  setup: bill => useTeamCompany(bill, { company: 'applicant' }),
  sections(bill, { company, teamChoice, isCrossEntity }) {
    const f = fields(bill)
    // The total and the payee go together with the rows, so nothing of the former team or company
    // stays in the bill.
    const dropFee = () => assign(bill, { itemList: [], payAmount: 0, ...noPayee })
    // Two fee rows without a payee give ['费用信息']; with neither entered the list is empty, as
    // `filter` drops the 0 and the blank name.
    const entered = () => [bill.itemList.length && '费用信息', bill.payeeName && '收款方名称'].filter(Boolean)
    const maySwitch = (what: string) => () => mayEmpty(entered(), what)
    return [
      section('基本信息', [
        head(bill, { time: '填报日期' }),
        f.pick('teamId', '费用所属团队', teams, {
          required: true,
          query: { tdlx: 3, isApi: 'expenseReimbursement', proposerDeptId: bill.proposerDeptId },
          ...teamChoice(team => {
            assign(bill, { teamYear: team.tdnd ?? '' })
            dropFee()
          }, maySwitch('费用所属团队')),
        }),
        f.pick('applicant', '申请公司', companies, {
          required: true,
          ...company,
          accept: maySwitch('申请公司'),
          onPick: dropFee,
        }),
        ...categoryFields(bill),
      ]),
      ...slipSections(bill, isCrossEntity),
    ]
  },
  check: checkSlip,
})
