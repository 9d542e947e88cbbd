import { is, type Code } from '@/utils/codes'

type Coded = Code | null

/** How the document to be sealed is classed, and what hangs on that. */
export interface Classification {
  /** 1 on every bill of this app; 2 on some that are made elsewhere. */
  applyType: Coded
  plateType: Coded
  businessSegment: Coded
  fileType: Coded
  fileType_dictText: string
  isTend: Coded
  preProjectId: string | null
  fileToManageTream: string | null
  projectTypeNew: Coded
  paymentCollectionProveFile: string | null
}

interface FileCategory {
  code: number
  text: string
  /** The plate types that offer it. Those without any stand on stored bills, or follow from "是否投标报价类". */
  bindPlateType: number[]
  /** What approvers read, where its brackets differ. */
  detailText?: string
}

const BID = 3
const OTHER = 6
const BUSINESS_BRIEFING = 18

const fileTypeOptions: FileCategory[] = [
  { code: 1, text: '普通发文（非人事类）', bindPlateType: [3], detailText: '普通发文(非人事类)' },
  { code: 2, text: '向政府部门、事业单位、社会团体发文或报送相关材料等', bindPlateType: [1, 3] },
  { code: BID, text: '投标报价类', bindPlateType: [] },
  { code: 4, text: '普通发文（人事类）', bindPlateType: [3], detailText: '普通发文(人事类)' },
  { code: 5, text: '采购付款类（不含项目分包）', bindPlateType: [], detailText: '采购付款类（不含项目分包)' },
  { code: OTHER, text: '其他', bindPlateType: [1, 3] },
  { code: 7, text: '报告用印（环评资质类）', bindPlateType: [1], detailText: '报告用印(环评资质类)' },
  { code: 8, text: '项目部对外发文', bindPlateType: [] },
  { code: 9, text: '普通发文（项目部对外发文）', bindPlateType: [1], detailText: '普通发文(项目部对外发文)' },
  { code: 10, text: '报告出版类', bindPlateType: [] },
  { code: 11, text: '非项目合同', bindPlateType: [] },
  { code: 12, text: '对账函等其他财务类', bindPlateType: [3] },
  { code: 13, text: '报告用印（水保资质类）', bindPlateType: [1], detailText: '报告用印(水保资质类)' },
  { code: 14, text: '社保公积金、收入证明等人事类', bindPlateType: [3] },
  { code: 15, text: '营业执照变更、印章授权等行政类', bindPlateType: [3] },
  { code: 20, text: 'CMA及报告专用章', bindPlateType: [1] },
  { code: 21, text: '项目专用章', bindPlateType: [1] },
  { code: 17, text: '项目专用章', bindPlateType: [3] },
  { code: BUSINESS_BRIEFING, text: '业务类工作简报', bindPlateType: [3] },
  { code: 19, text: '三级公司、分公司合作协议', bindPlateType: [3] },
  { code: 16, text: '职能类工作简报', bindPlateType: [3] },
]

const categoryOf = (fileType: Coded) => fileTypeOptions.find(({ code }) => is(fileType, code))

export const categoriesOf = (plateType: Coded) => fileTypeOptions.filter(one => is(plateType, ...one.bindPlateType))
export const formTextOf = (fileType: Coded) => categoryOf(fileType)?.text ?? ''
export const detailTextOf = (fileType: Coded) => categoryOf(fileType)?.detailText ?? formTextOf(fileType)

/** What form and detail show of a bill that is classed so. */
export function shownBy({ applyType, plateType, businessSegment, fileType }: Partial<Classification>) {
  return {
    segment: !is(plateType, 3),
    category: !is(plateType, 2),
    bidQuestion: is(plateType, 2),
    contractAmount: is(applyType, 2),
    bidProjects: is(applyType, 1) && is(plateType, 2) && is(fileType, BID),
    expenseTeam: is(fileType, 5),
    project: is(applyType, 2) && is(fileType, OTHER),
    briefingSegment: is(plateType, 3) && is(fileType, BUSINESS_BRIEFING),
    proof: is(plateType, 1) && is(businessSegment, 'JYJCYWBKFZR') && is(fileType, 20),
  }
}

/** No answer is stored as "否"; only the category, which either answer sets, tells them apart. */
export const isBidUnanswered = (bill: Classification) => shownBy(bill).bidQuestion && !bill.fileType

export const needsProof = (bill: Classification) => is(bill.projectTypeNew, 1)

// What a new choice writes besides itself.

type Change = Partial<Classification>

export const afterSegment: Change = { projectTypeNew: '', paymentCollectionProveFile: null }

export const afterPlateType: Change = {
  ...afterSegment,
  businessSegment: null,
  fileType: null,
  fileType_dictText: '',
  isTend: null,
  preProjectId: null,
  fileToManageTream: null,
}

export const afterCategory = ({ plateType, fileType }: Change): Change =>
  is(plateType, 3) && !is(fileType, BUSINESS_BRIEFING) ? { ...afterSegment, businessSegment: null } : afterSegment

export const afterBidAnswer = ({ isTend }: Change): Change =>
  is(isTend, 1)
    ? { fileType: String(BID), fileType_dictText: formTextOf(BID) }
    : { fileType: String(OTHER), fileType_dictText: formTextOf(OTHER), preProjectId: '', fileToManageTream: '' }
