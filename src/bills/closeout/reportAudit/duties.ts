import { firstObjection, hasTwice } from '@/bills/shared/checks'
import type { Verdict } from '@/fields'
import { billKind } from '@/frames/bill'
import type { At, Path } from '@/frames/form'
import { isEmpty } from '@/utils/isEmpty'
import { reportAudit, ReportAudit } from './reportAudit'
import { FEES, PERSON, Reviewer, type ReviewerRules } from './reviewer'
import { ROW_STAGES, secondStage, stages, type Stage } from './stages'

/** A bill on the node page. Its second reviewer has fields before anybody is named, and so stands apart from the list. */
export class AuditAtNode extends ReportAudit {
  declare second: Reviewer
}

export const auditAtNode = billKind({
  record: AuditAtNode,
  url: reportAudit.url,
  head: reportAudit.head,
  body: bill => ({
    ...bill,
    // These travel as lists, also where none has come.
    ...Object.fromEntries(ROW_STAGES.map(({ list }) => [list, [...bill[list]]])),
    second: undefined,
  }),
})

/** What whoever has the task does with the bill. */
interface Duty {
  open: (bill: AuditAtNode) => Path<AuditAtNode>[]
  /** The half of the reviewers that is filled in. */
  reviewers?: ReviewerRules['opens']
  check?: (bill: AuditAtNode) => Verdict
}

const opinionOf = ({ opinion, remark }: Required<Pick<Stage, 'opinion' | 'remark'>>) => [opinion.file, remark]

const lineUp = ({ title }: Stage, { isOptional = false } = {}): Duty => ({
  reviewers: 'person',
  open: () => [...PERSON.map(name => `second.${name}` as const), ...ROW_STAGES.map(stage => stage.list)],
  check({ second: { empId, teamId } }) {
    if (isOptional && !empId && !teamId) return
    return (!empId && `请选择${title}`) || (!teamId && `请选择${title}审核人所属团队`)
  },
})

const lacksFee = ({ expectedAuditFee, signatureFee }: Reviewer, title: string) =>
  (isEmpty(expectedAuditFee) && `请输入${title}预计审核费`) || (isEmpty(signatureFee) && `请输入${title}签字费`)

const priced = [stages.first.list, 'second', ...ROW_STAGES.map(stage => stage.list)] as const

const setFees = ({ title }: Stage, { isOptional = false } = {}): Duty => ({
  reviewers: 'fees',
  open: () => [
    ...priced.flatMap(rows => FEES.map(name => `${rows}.${name}` as const)),
    stages.joint.remark,
    stages.specialized.remark,
  ],
  check: ({ firstAuditEngineers: [first], second }) =>
    (first && lacksFee(first, stages.first.title)) || ((!isOptional || !!second.empId) && lacksFee(second, title)),
})

const reviewsTwice = ({ second: { empId }, thirdAuditEngineers }: AuditAtNode) =>
  !!empId && thirdAuditEngineers.some(third => third.empId === empId)

/** The specialist's nodes are named by the review level: "two…" for 1, "three…" for 2, "zs…" for 3. */
const byNode: Record<string, Duty | undefined> = {
  twoxmzyone: lineUp(stages.second, { isOptional: true }),
  threexmzyone: lineUp(stages.second),
  zsxmzyone: lineUp(stages.presiding),
  ysgcs: { open: () => opinionOf(stages.first) },
  twozcgcs: { open: () => opinionOf(stages.second) },
  ssgcs: { open: bill => [...opinionOf(stages.third), ...(reviewsTwice(bill) ? opinionOf(stages.second) : [])] },
  twoxmzytwo: setFees(stages.second, { isOptional: true }),
  threexmzytwo: setFees(stages.second),
  zsxmzytwo: setFees(stages.presiding),
}

const LEADER_TASK = 'task1743069459444'

const leader: Duty = {
  open: () => ['projectResult', 'reviewResult', 'feeTeamId'],
  check: bill =>
    (!bill.feeTeamId && '请选择费用所属团队') ||
    (!bill.reviewResult && '请选择项目评审情况') ||
    (!bill.projectResult && '请输入任务最终成果报告名称(全称)'),
}

const dutiesAt = ({ node, taskKey }: At) => [byNode[node] ?? [], taskKey === LEADER_TASK ? leader : []].flat()

export const openAt = (bill: AuditAtNode, at: At) => dutiesAt(at).flatMap(duty => duty.open(bill))

export const reviewersAt = ({ node }: At) => byNode[node]?.reviewers

export const checkAt = (bill: AuditAtNode, at: At): Verdict =>
  firstObjection(
    dutiesAt(at).flatMap(duty => duty.check ?? []),
    bill,
  ) ||
  (hasTwice(bill.secondAuditReviewEngineers, 'empId') && '不能重复添加相同人员，请检查二审会审人员列表！') ||
  (hasTwice(bill.thirdAuditEngineers, 'empId') && '不能重复添加相同人员，请检查三审人员列表！')

export function prepareForNode(bill: AuditAtNode) {
  const { list, userType } = secondStage(bill)
  bill.second = { ...(bill[list][0] ?? new Reviewer(userType)) }
  for (const { remark } of Object.values(stages)) bill[remark] ??= ''
}

/** Before each save. One who was taken away leaves the list empty; where none was ever named it stays as it came. */
export function enlistSecond(bill: AuditAtNode) {
  const { list } = secondStage(bill)
  if (bill.second.empId) bill[list] = [{ ...bill.second }]
  else if (bill[list].some(listed => listed.empId)) bill[list] = []
}
