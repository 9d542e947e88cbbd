/*
 * Holds the readers of the work lists, with the tab names and the claim rule that go with them. A
 * reader turns the page asked for and the shared filters into the query of its own endpoint, as
 * the endpoints take the title differently. Tab indexes follow taskLists, with the drafts last.
 */
import { erpActDeformDraftRecordList, myApplyProcessList, taskAllCcHistoryList, taskHistoryList, taskList } from '@/api'
import type { PageResult } from '@/api/request'
import type { DraftListItem, TaskListItem, WorkTab } from '@/frames/tasks'
import { getUserInfo } from '@/store'
import { NEWEST_FIRST } from '@/utils/paging'
import type { PageAsked } from '@/utils/usePagedList'

export interface Filters {
  /** "" for all. */
  processType: string
  text: string
}

const byTitle = (page: PageAsked, { processType, text }: Filters) => ({
  ...NEWEST_FIRST,
  ...page,
  processType,
  bpmBizTitle: text,
})
/**
 * An empty text becomes undefined here and so drops out of the query, while byTitle sends it as
 * "".
 */
const byTitleIfAny = (page: PageAsked, filters: Filters) => ({
  ...byTitle(page, filters),
  bpmBizTitle: filters.text || undefined,
})

type Tasks = PageResult<TaskListItem>

/** Not every list gives its rows an id of their own. */
export const keyOfTask = (row: TaskListItem) => row.id || row.taskId || row.processInstanceId

/**
 * The order counts: useWorkLists takes decided tasks out of the first list, so 待办 has to stay
 * there.
 */
export const taskLists = [
  { name: '待办', read: (page: PageAsked, filters: Filters) => taskList<Tasks>(byTitle(page, filters)) },
  { name: '已办', read: (page: PageAsked, filters: Filters) => taskHistoryList<Tasks>(byTitle(page, filters)) },
  {
    name: '知会',
    read: (page: PageAsked, filters: Filters) => taskAllCcHistoryList<Tasks>(byTitleIfAny(page, filters)),
  },
  { name: '发起', read: (page: PageAsked, filters: Filters) => myApplyProcessList<Tasks>(byTitleIfAny(page, filters)) },
] satisfies { name: WorkTab; read: unknown }[]

/**
 * The title goes out between asterisks, 借款 as *借款*, and an empty one not at all.
 */
export const readDrafts = (page: PageAsked, { processType, text }: Filters) =>
  erpActDeformDraftRecordList<PageResult<DraftListItem>>({
    ...page,
    processType,
    userName: getUserInfo().username,
    bizBpmTitle: text ? `*${text}*` : undefined,
  })

export const tabNames: WorkTab[] = [...taskLists.map(list => list.name), '待提交']

/** Nobody has taken the task yet: whoever sees it may. */
export function isClaimable(row: TaskListItem, tab: WorkTab) {
  if (tab === '发起') return !row.prcocessDefinitionName
  return tab !== '知会' && !row.taskAssigneeName
}
