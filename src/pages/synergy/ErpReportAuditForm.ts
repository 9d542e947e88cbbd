/*
 * Lays out the detail page of a report audit: head, project, then the review stages and the files.
 * reviewSections walks the stages, whose entries name the bill fields holding their reviewers,
 * remark and opinion file, so one set of helpers serves the different stages.
 */
import { reportAudit, type ReportAudit } from '@/bills/closeout/reportAudit/reportAudit'
import { reviewerLines, type Reviewer } from '@/bills/closeout/reportAudit/reviewer'
import { hasStage, secondStage, stages, type Stage } from '@/bills/closeout/reportAudit/stages'
import { taskTypeOf } from '@/bills/shared/taskType'
import { attachments, billDetail, cards, lines, named, place, type Line } from '@/frames/detail'
import { tasks } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { money } from '@/utils/money'

const untabbed = { tab: false } as const

function reviewSections(bill: ReportAudit) {
  const { first, joint, third, specialized } = stages
  // The bill decides which stage counts as second. Its reviewers come first in seconds, followed
  // by those of presiding and of the plain second stage, and only the first is shown. If the
  // current list is empty and presiding has one person, that person appears under the current
  // stage's title and remark.
  const second = secondStage(bill)

  // reviewer may be undefined, as with an empty list; the section is made all the same, with its
  // remark row. The rounding flag is set for the second stage alone.
  const single = ({ title, remark }: Stage, reviewer?: Reviewer, roundsSignatureFee = false) =>
    lines(title, [...reviewerLines(reviewer, { roundsSignatureFee }), ['备注', bill[remark]]], untabbed)
  // Gives a falsy value when the stage has no opinion or its file field is empty.
  const opinionOf = ({ opinion }: Stage) =>
    opinion && bill[opinion.file] && attachments(bill[opinion.file], opinion.label)
  // A bill may still have somebody from a former level.
  const seconds = [second, stages.presiding, stages.second].flatMap(stage => bill[stage.list])
  // Unlike single by itself, this leaves the stage out when its list is empty.
  const whereNamed = (stage: Stage) => bill[stage.list].length > 0 && single(stage, bill[stage.list][0])

  // third and specialized must pass hasStage first; their opinion file can still show without a
  // named reviewer.
  return [
    single(first, bill.firstAuditEngineers[0]),
    opinionOf(first),
    single(second, seconds[0], true),
    opinionOf(second),
    bill[joint.list].length > 0 &&
      cards(
        joint.title,
        () => bill[joint.list],
        reviewer => reviewerLines(reviewer),
        { ...untabbed, below: [['备注', bill[joint.remark]]] },
      ),
    ...[third, specialized]
      .filter(stage => hasStage(bill, stage))
      .flatMap(stage => [whereNamed(stage), opinionOf(stage)]),
  ]
}

/** Of the processes that keep fees as single entries; the others have them with their reviewers. */
const singleFees = (bill: ReportAudit): Line[] => [
  !isEmpty(bill.secondReviewFee) && ['二审审核费', money(bill.secondReviewFee)],
  !!bill.secondReviewProcess && ['二审审核费计算过程', bill.secondReviewProcess],
  !isEmpty(bill.thirdReviewFee) && ['三审审核费', money(bill.thirdReviewFee)],
  !!bill.thirdReviewProcess && ['三审审核费计算过程', bill.thirdReviewProcess],
]

export default billDetail(reportAudit, {
  leaveTo: 'tab',
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.handlerId_dictText],
      ['申请部门', bill.handlerDeptId_dictText],
      ['申请时间', bill.createTime],
      !!bill.invalidationPurchaseBill && ['报告审核单', bill.invalidationPurchaseBill],
    ]),
    lines(
      '项目信息',
      [
        ['项目名称', bill.projectId_dictText],
        ['项目编号', bill.finalNo],
        ['关联任务', named(tasks, bill.taskId, { label: 'billNo' })],
        ['业务名称', bill.categoryName],
        ['项目负责人', bill.projectLeading_dictText],
        ['生产团队', bill.productTeam_dictText],
        ['实施部门', bill.executeDepart_dictText],
        ['资质单位', bill.qualificationUnit_dictText],
        ['签订单位', bill.signUnit_dictText],
        ['项目所在地址', place(bill.areaCode, bill.projectAddress)],
        ['任务类型', taskTypeOf(bill.categoryName)],
        is(bill.consulting, 1) && ['报告类型', bill.reportType_dictText],
        ['任务最终成果报告名称(全称)', bill.projectResult],
        ['备注', bill.remark],
        ['项目评审情况', bill.reviewResult_dictText],
        ...singleFees(bill),
        ['费用所属团队', bill.feeTeamId_dictText],
        !!bill.invalidRemark && ['作废说明', bill.invalidRemark],
      ],
      untabbed,
    ),
    ...reviewSections(bill),
    attachments(bill.file),
  ],
})
