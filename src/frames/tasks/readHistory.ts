import { getNodePositionInfo, getProcessHistoryList } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import { ALL_ROWS } from '@/utils/paging'
import type { FlowHistoryEntry } from './types'

export const readSteps = async (processInstanceId: string): Promise<FlowHistoryEntry[]> =>
  rowsOf(need(await getProcessHistoryList<PageResult<FlowHistoryEntry>>({ processInstanceId, ...ALL_ROWS })))

/** What has happened to a process so far. The engine wants to be asked for its position first. */
export async function readHistory(processInstanceId: string): Promise<FlowHistoryEntry[]> {
  need(await getNodePositionInfo({ processInstanceId }))
  return readSteps(processInstanceId)
}
