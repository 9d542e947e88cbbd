/*
 * Describes the bills of research and development for display: which entries they may have, where
 * they and their child rows are read, and which label stands beside which value. The types are put
 * together from groups of optional texts, so a missing entry is undefined, and amounts are shown
 * as they come. The line functions ask for a part of that shape, so that several kinds of bill can
 * share them.
 */
import { researchPrepareTasks, researchProgressConclusions, researchProjectTasks, researchTaskConclusions } from '@/api'
import { billKind, type Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'

// The bills of research and development are made on the desktop, and only read here.

type Texts<Name extends string> = { [Entry in Name]?: string }

/**
 * Each name is joined to a prefix: `estimated${Fee}` gives `estimatedPersonalFee`, and the closing
 * bill adds `actualPersonalFee`. A new fee extends both types, but `estimatedCostLines` has to be
 * given its line by hand.
 */
type Fee =
  'PersonalFee' | 'DirectPutFee' | 'DepreciationAmortizeFee' | 'ExperimentFee' | 'OutsourceDevelopmentFee' | 'OtherFee'

type Research = Texts<
  | 'createTime'
  | 'developmentType'
  | 'projectStartTime'
  | 'projectExpectEndTime'
  | 'estimatedContractAmount'
  | 'estimatedContractcapitalChineseAmount'
  | `estimated${Fee}`
>
type Applied = Texts<'proposer' | 'proposerDeptId' | 'applyType' | 'isChangeName'>
type Project = Texts<'projectName' | 'year' | 'undertaker' | 'teamName' | 'signUnit' | 'supplierId'>

/**
 * What the rows of all three bills share. Those of a prepare project add `ywfl` and `ywmc`, the
 * others a category's code and name.
 */
type Staffed = Texts<'productTeam' | 'projectLeading' | 'taskDescription'>
type Task = Staffed & Texts<'categoryCode' | 'categoryName'>
type Progress = Task & Texts<'taskNo' | 'nodeName' | 'nodeProgress' | 'changeStatus' | 'taskStatus' | 'completeTime'>

type ResearchPrepareProjectBill = Research &
  Applied &
  Texts<'billNo' | 'finalId' | 'changeType' | 'mc' | 'yjgsnd' | 'cjr' | 'ywtd' | 'businessCompanyId' | 'yzdw'> &
  Texts<'lxsyjsm' | 'lxbgsyjsm' | 'xgfj' | 'xgbgfj'> & { tasks: (Staffed & Texts<'ywfl' | 'ywmc'>)[] }

type ResearchProjectApplyBill = Research &
  Applied &
  Project &
  Texts<'projectNo' | 'isPrepareEstablish' | 'finalProjectId' | 'projectChangeStatus'> &
  Texts<'establishReason' | 'establishChangeReason' | 'attachment' | 'changeAttachment'> & { tasks: Task[] }

type ResearchProjectCloseBill = Research &
  Project &
  Texts<'billNo' | 'handlerId' | 'handlerDeptId' | 'finalId' | 'closureReason' | 'closureDate' | 'closureFile'> &
  Texts<'actualDevelopmentFeeAmount' | 'actualDevelopmentFeeChineseAmount' | `actual${Fee}`> & {
    tasks: Task[]
    progress: Progress[]
  }

export const researchPrepareProject = billKind<ResearchPrepareProjectBill>({
  url: '/api/erp/dev/prepare/project',
  lists: { tasks: mainId => researchPrepareTasks({ mainId, ...ALL_ROWS }) },
})

export const researchProjectApply = billKind<ResearchProjectApplyBill>({
  url: '/api/erp/dev/project/apply',
  lists: { tasks: projectId => researchProjectTasks({ projectId }) },
})

export const researchProjectClose = billKind<ResearchProjectCloseBill>({
  url: '/api/erp/development/project/conclusion',
  lists: {
    // Tasks and progress are separate lists, read by two requests with the same id.
    tasks: mainId => researchTaskConclusions({ mainId }),
    progress: mainId => researchProgressConclusions({ mainId }),
  },
})

/**
 * A missing or empty type gives false, as "self" does; any other value gives true.
 */
export const hasPartner = ({ developmentType }: Research) => !!developmentType && !is(developmentType, 'self')

export const periodLines = (bill: Research): Line[] => [
  ['项目开始时间', bill.projectStartTime],
  ['预计结束时间', bill.projectExpectEndTime],
]

/**
 * The codes themselves aren't shown: the lines use the `_dictText` entries that go with them.
 */
export const staffLines = (row: Shown<Staffed>): Line[] => [
  ['研发团队', row.productTeam_dictText],
  ['研发负责人', row.projectLeading_dictText],
]

/**
 * The total and its capitals are shown as they come; nothing here adds up the six fees.
 */
export const estimatedCostLines = (bill: Research): Line[] => [
  ['预计研发费用合计(元)', bill.estimatedContractAmount],
  ['预计研发费用合计大写', bill.estimatedContractcapitalChineseAmount],
  ['预计人员人工费用(元)', bill.estimatedPersonalFee],
  ['预计直接投入费用(元)', bill.estimatedDirectPutFee],
  ['预计折旧与摊销费用(元)', bill.estimatedDepreciationAmortizeFee],
  ['预计调试与试验费用(元)', bill.estimatedExperimentFee],
  ['预计委外开发费用(元)', bill.estimatedOutsourceDevelopmentFee],
  ['预计其他费用(元)', bill.estimatedOtherFee],
]
