import { nameIn } from '@/bills/shared/names'
import { STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { assign, fields, take } from '@/fields'
import { coded, type Line } from '@/frames/detail'
import { personsPopup, teamsPopup, type PersonRecord } from '@/qx-components/pickers'
import { money, times } from '@/utils/money'

/** Somebody who reviews a report, and what is due to them. */
export class Reviewer {
  id?: string
  empId = ''
  empNo = ''
  deptId = ''
  teamId = ''
  expectedAuditFee: string | number = '0.00'
  deductionRatio = '1.0'
  actualAuditFee: string | number = '0.00'
  signatureFee: string | number = '0.00'
  remark = ''
  attachment = ''

  constructor(public userType = '') {}
}

export const PERSON = ['empId', 'teamId'] as const
export const FEES = ['expectedAuditFee', 'deductionRatio', 'signatureFee'] as const

export const actualFeeOf = ({ expectedAuditFee, deductionRatio }: Reviewer) =>
  money(times(expectedAuditFee, deductionRatio))

export interface ReviewerRules {
  /** The half that can be filled in: a reviewer is named at one node and priced at another. */
  opens?: 'person' | 'fees'
  /** What an empty field says. The others that can be filled in have their star alone. */
  asks?: { [Name in keyof Reviewer]?: string }
  /** Nobody need be named. */
  isOptional?: boolean
  teamPlaceholder?: string
  /** The remark on the reviewer; the pages have one for each stage instead. */
  showsRemark?: boolean
  /** Somebody else has been named, or nobody. */
  onPerson?: (person: Partial<PersonRecord>) => void
}

export function reviewerFields(reviewer: Reviewer, rules: ReviewerRules = {}) {
  const { opens, asks = {}, isOptional, teamPlaceholder = '请选择团队', showsRemark, onPerson } = rules
  const f = fields(reviewer)
  const person = { readonly: opens !== 'person', starred: opens === 'person' && !isOptional }
  const fee = { readonly: opens !== 'fees', starred: opens === 'fees' }
  const reckon = () => assign(reviewer, { actualAuditFee: actualFeeOf(reviewer) })
  return [
    f.pick('empId', '姓名', personsPopup, {
      ...person,
      required: asks.empId,
      placeholder: '请选择人员',
      onPick(picked) {
        if (picked.empId) take(reviewer, picked, [], { deptId: 'departId', empNo: 'workNo' })
        onPerson?.(picked)
      },
    }),
    f.pick('teamId', '审核人所属团队', teamsPopup, {
      ...person,
      required: asks.teamId,
      placeholder: teamPlaceholder,
      query: { tdlx: 1 },
    }),
    f.money('expectedAuditFee', '预计审核费(元)', { ...fee, required: asks.expectedAuditFee, onLeft: reckon }),
    f.dict('deductionRatio', '审核费系数', 'deduction_ratio', { ...fee, onPick: reckon }),
    f.money('actualAuditFee', '实际审核费(元)', { readonly: true }),
    f.money('signatureFee', '签字费(元)', { ...fee, required: asks.signatureFee }),
    ...(showsRemark ? [f.area('remark', '备注', { readonly: fee.readonly, maxlength: 500 })] : []),
  ]
}

/** Without a reviewer the labels stand alone. */
export function reviewerLines(
  reviewer: Reviewer | undefined,
  { roundsSignatureFee = true, showsRemark = false } = {},
): Line[] {
  const fee = (name: keyof Reviewer) => reviewer && money(reviewer[name] || 0)
  return [
    ['姓名', reviewer && nameIn(reviewer, 'empId', STAFF)],
    ['审核人所属团队', reviewer?.teamId ? coded(reviewer.teamId, TEAMS) : ''],
    ['预计审核费(元)', fee('expectedAuditFee')],
    ['审核费系数', reviewer?.deductionRatio],
    ['实际审核费(元)', fee('actualAuditFee')],
    ['签字费(元)', roundsSignatureFee ? fee('signatureFee') : reviewer?.signatureFee],
    showsRemark && ['备注', reviewer?.remark],
  ]
}
