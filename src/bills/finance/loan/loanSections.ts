/*
 * Lays out the form of a loan in sections: the loan itself, the account it is paid to, and the
 * attachments. Team and company decide which projects can be picked, and a project brings its code
 * and year. Which fields are required, locked or present is worked out from the bill on each call,
 * so the function has to run again when the bill changes.
 */
import dayjs from 'dayjs'
import { isLoanAmount } from '@/bills/shared/amounts'
import type { TeamCompany } from '@/bills/shared/useTeamCompany'
import { assign, fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head } from '@/frames/form'
import { companies, persons, projects, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { today } from '@/utils/dates'
import { teamYearField } from '../teamYear'
import { isPaidOut, type Loan } from './loan'

export function loanSections(bill: Shown<Loan>, state: TeamCompany & { limitText?: string }) {
  const { teamChoice, company, isCrossEntity, limitText } = state
  const f = fields(bill)
  // Projects are queried by company and team, so one picked under the former pair may not belong
  // to the new one.
  const dropProject = () => assign(bill, { projectId: '' })

  // A false entry stands for a part that doesn't apply: the reason without a cross-entity case, or
  // the account when borrowMode is 1.
  return [
    section('基本信息', [
      head(bill),
      f.pick('teamId', '借款所属团队', teams, {
        required: true,
        query: { isApi: 'travellingExpenses', proposerDeptId: bill.proposerDeptId, tdlx: 3 },
        ...teamChoice(team => {
          // A team without a tdnd clears the year, so that the former team's year doesn't stay.
          assign(bill, { teamYear: team.tdnd ?? '' })
          dropProject()
        }),
      }),
      f.pick('companyId', '申请公司', companies, { required: '请选择所属公司!', ...company, onPick: dropProject }),
      f.date('useDate', '使用日期', { required: true, min: today() }),
      teamYearField(bill),
      f.radio('isFree', '是否关联项目', 'YES_OR_NO', {
        // Only the answer 0 clears anything. The code and year go too, because the project field
        // is then read-only and could no longer replace them.
        onPick: ({ value }) => is(value, 0) && assign(bill, { projectId: '', projectCode: '', projectYear: '' }),
      }),
      f.pick('projectId', '关联项目', projects, {
        required: is(bill.isFree, 1),
        readonly: is(bill.isFree, 0),
        locked: !(bill.teamId && bill.companyId) && '请先选择团队和公司',
        placeholder: '请选择项目名称',
        query: { signUnit: bill.companyId, teamName2: bill.teamId },
        // The two fields below can't be typed in, so they get their values here, with '' for
        // whatever the project lacks.
        onPick: ({ finalNo, year }) => assign(bill, { projectCode: finalNo ?? '', projectYear: year ?? '' }),
      }),
      f.shown('projectCode', '项目编号'),
      f.dict('projectYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
      f.dict('borrowMode', '借款方式', 'borrow_money', { required: true }),
      f.dict('purpose', '借款用途', 'borrow_purpose', { required: true }),
      f.date('returnDate', '归还日期', {
        required: true,
        min: bill.createTime.slice(0, 10),
        max: dayjs(bill.createTime).add(45, 'day'),
      }),
      f.text('amount', '借款金额(元)', {
        required: true,
        keyboard: 'decimal',
        hint: limitText,
        // 'abc' gets the first message, and a number that isLoanAmount turns down gets the second.
        // False means there is no objection.
        check: text => (isNaN(Number(text)) ? '请输入借款金额!' : !isLoanAmount(text) && '请输入正确的借款金额!'),
      }),
      f.area('borrowExplain', '借款说明', { required: true }),
      isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明', { required: true }),
    ]),
    isPaidOut(bill) &&
      section('收款信息', [
        f.pick('payee', '领款人', persons, { required: true, readonly: true }),
        f.text('bankName', '开户银行', { required: true }),
        f.text('bankAccountNo', '银行账户', { required: true }),
      ]),
    section('附件信息', [f.files('attachments')]),
  ]
}
