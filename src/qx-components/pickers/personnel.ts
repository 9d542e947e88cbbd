/*
 * Defines two unrelated pickers for personnel work: applicants who may be hired, and trainings
 * that may be changed. Each opens on a selection page, has an empty query and fixes its conditions
 * inside `list`, so a form can't alter what is offered. Beyond that only the typed text narrows
 * the rows.
 */
import {
  erpHrTrainingFinalId,
  erpHrTrainingFinalIds,
  erpHrTrainingFinalallList,
  queryEntryPersonInfo,
  queryEntryPersonList,
} from '@/api'
import type { PageResult } from '@/api/request'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, byIdOrIds, like, picker, whenSet, type Entries } from '../pickerEngine/definition'

/** Somebody who has applied for a post. */
export type EntryPersonRecord = Entries<{
  /**
   * The coded fields, such as `gender` and `workTime`, are shown by their `_dictText` twins.
   */
  name: string
  phone: string
  gender: Code
  applyPosition: string
  workTime: Code
  actualInterviewTime: string
  interviewResult: Code
  talentLabel: Code
}>

/** `qSelectRegisterInput`: who has passed the interview. */
export const newHires = picker({
  page: '/pages/common/selectEntryPerson',
  query: {},
  // Takes the two paging values out of the page instead of spreading it, so nothing else the page
  // may hold is sent. `interviewResult` is fixed, and the typed name is sent without `like`.
  list: (_query, name, { pageNo, pageSize }) =>
    queryEntryPersonList<PageResult<EntryPersonRecord>>({ pageNo, pageSize, interviewResult: 1, ...whenSet({ name }) }),
  end: 'whole',
  keepsTick: true,
  read: byId<EntryPersonRecord>(queryEntryPersonInfo),
  search: '请输入入职人员姓名',
  title: 'name',
  lines: [
    ['姓名', 'name'],
    ['性别', 'gender_dictText'],
    ['应聘岗位', 'applyPosition_dictText'],
    ['工作经验', 'workTime_dictText'],
    ['面试日期', 'actualInterviewTime'],
    ['面试结果', 'interviewResult_dictText'],
    ['人才标签', 'talentLabel_dictText'],
  ],
})

/** A training that somebody has had. */
export type TrainingRecord = Entries<{
  finalNo: string
  /** The bill whose rows name its persons. */
  lastBillId: string
  handlerId: string
  applyDeptId: string
  createBy: string
  createTime: string
  /**
   * Both states hold words, such as 'normal' and 'unchanged', which the list compares with; the
   * lines show their `_dictText` twins.
   */
  status: string
  changeStatus: string

  trainingCategory: Code
  trainingObjective: string
  trainingAddress: string
  trainingStartDate: string
  trainingEndDate: string
  trainingFee: Amount
  trainingFeeTotal: Amount
  certificateName: string
  remark: string

  /** In days. */
  trainingServiceLimit: Amount
  serviceStartDate: string
  serviceEndDate: string
}>

/** `qSelectHrTrainingChangeInput`: the user's own. */
export const trainings = picker({
  page: '/pages/common/selectTraniningChangeList',
  query: {},
  // The user is looked up inside the call, not when the module loads, so each request carries the
  // employee id held at that moment. The two fixed states leave out trainings that are no longer
  // normal or have already been changed. Moving any of these into `query` would let a form
  // override them.
  list: (_query, keyword, page) =>
    erpHrTrainingFinalallList<PageResult<TrainingRecord>>({
      ...page,
      handlerId: getUserInfo().empId,
      status: 'normal',
      changeStatus: 'unchanged',
      ...whenSet({ finalNo: like(keyword) }),
    }),
  needsRows: true,
  read: byIdOrIds<TrainingRecord>(erpHrTrainingFinalId, erpHrTrainingFinalIds),
  search: '请输入档案编号',
  title: 'finalNo',
  lines: [
    ['档案编号', 'finalNo'],
    ['培训类型', 'trainingCategory_dictText'],
    ['申请人', 'createBy_dictText'],
    ['申请部门', 'applyDeptId_dictText'],
    ['申请时间', 'createTime'],
    ['培训开始日期', 'trainingStartDate'],
    ['培训结束日期', 'trainingEndDate'],
    ['取得证书名称', 'certificateName'],
    ['变更状态', 'changeStatus_dictText'],
    ['档案状态', 'status_dictText'],
  ],
})
