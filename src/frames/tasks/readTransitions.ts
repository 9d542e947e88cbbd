import { getProcessTaskTransInfo } from '@/api'
import { need } from '@/api/request'
import { shared } from '@/utils/shared'
import { tellRefusal } from '@/utils/tellRefusal'
import type { TaskTransInfo } from './types'

/** Where a task can go from here; undefined when that could not be read. Whoever asks meanwhile gets the same answer. */
export const readTransitions = (taskId: string): Promise<TaskTransInfo | undefined> =>
  shared(`transitions ${taskId}`, async () => {
    try {
      return need(await getProcessTaskTransInfo<TaskTransInfo | null>({ taskId })) ?? {}
    } catch (error) {
      tellRefusal(error)
    }
  })
