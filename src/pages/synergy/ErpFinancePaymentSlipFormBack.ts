/*
 * Payment slip form for an approval node. The listed editable fields are the postscript and the
 * company difference explanation. The team state made in setup tells the slip sections whether the
 * payment crosses entities.
 */
import { paymentSlip } from '@/bills/finance/paymentSlip/paymentSlip'
import { categoryFields, checkSlip, slipSections } from '@/bills/finance/paymentSlip/slipSections'
import { useFixedTeam } from '@/bills/shared/useTeamCompany'
import { fields, section } from '@/fields'
import { head, nodeEdit } from '@/frames/form'
import { companies, teams } from '@/qx-components/pickers'

export default nodeEdit(paymentSlip, {
  // Fills in an empty explanation only when it is null or undefined; void discards the assigned
  // value so that prepare returns nothing.
  prepare: bill => void (bill.companyDiffInstruction ??= ''),
  setup: bill => useFixedTeam(bill, bill.applicant),
  sections(bill, { isCrossEntity }) {
    const f = fields(bill)
    // The head is split in two so that the team and company stand between the number and date and
    // the applicant's own lines.
    return [
      section('基本信息', [
        head(bill, { time: '填报日期', order: ['number', 'time'] }),
        f.pick('teamId', '费用所属团队', teams),
        f.pick('applicant', '申请公司', companies, { required: '请输入申请公司!' }),
        head(bill, { order: ['applicant', 'department'] }),
        ...categoryFields(bill),
      ]),
      ...slipSections(bill, isCrossEntity),
    ]
  },
  editable: ['postscript', 'companyDiffInstruction'],
  required: [
    'billNo',
    'createTime',
    'teamId',
    'applicant',
    'proposer',
    'proposerDeptId',
    'billCategory',
    'payMode',
    'payeeName',
    'payeeBankName',
    'payeeAccountNo',
    'cnapsCode',
    'payRemark',
  ],
  check: checkSlip,
  detail: '/pages/synergy/erpFinancePaymentSlipList',
})
