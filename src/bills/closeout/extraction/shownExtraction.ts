/*
 * Lays out an extraction for reading, as labelled lines, cards and attachments. `shownExtraction`
 * is the kind from the form with another source for its lines, and `extractionSections` turns a
 * bill into sections. Codes appear through their `_dictText` texts, while amounts and progress are
 * shown as stored.
 */
import { erpHrPerformanceExtractDataList } from '@/api'
import { attachments, cards, lines, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { FIRST_HUNDRED } from '@/utils/paging'
import { extraction, type Extraction, type ExtractionLine } from './extraction'

const newestLines = (mainId: string) => erpHrPerformanceExtractDataList({ ...FIRST_HUNDRED, mainId, field: 'id' })

/**
 * Replaces `lists` as a whole and keeps the record, title and process of `extraction`.
 */
export const shownExtraction = { ...extraction, lists: { erpAchievementsExtractionDts: newestLines } }

const linesOf = (line: Shown<ExtractionLine>): Line[] => [
  ['项目名称', line.projectId_dictText],
  ['业绩归属年度', line.year_dictText],
  ['签订单位', line.signUnit_dictText],
  ['业务名称', line.taskId_dictText],
  ['费用所属团队', line.feeTeamId_dictText],
  ['费用所属年度', line.feeYear_dictText],
  ['合同额（元）', line.contractAmount],
  ['分配合同额（元）', line.taskContractAmount],
  ['回款额（元）', line.realCollectionPaymentMoney],
  ['审批级别', line.approvalLevel_dictText],
  ['难易程度', line.difficultyLevel_dictText],
  ['任务进度', line.progressName],
  ['报告编制绩效（元）', line.reportAchievements],
  ['绩效提取金额（元）', line.achievementsMoney],
]

/**
 * The default `{}` lets a caller leave out the second argument. `tab` gets the label when
 * `linesHaveTab` is true, and false otherwise.
 */
export const extractionSections = (bill: Shown<Extraction>, { linesHaveTab = false } = {}) => [
  lines('基本信息', [
    ['单据编号', bill.billNo],
    ['申请人', bill.proposer_dictText],
    ['申请部门', bill.proposerDeptId_dictText],
    ['申请时间', bill.createTime],
    ['生产团队', bill.productTeam_dictText],
    ['报销金额(元)', bill.reimbursementAmount],
  ]),
  cards('绩效信息', () => bill.erpAchievementsExtractionDts, linesOf, { tab: linesHaveTab && '绩效信息' }),
  attachments(bill.attachments),
]
