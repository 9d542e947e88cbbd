import { readHistory } from '../tasks'
import { late, tracked, whenRead } from './late'

/** What `FlowHistory` shows of a process that must be found first. Without a process there are no steps. */
export function useHistory(find: () => Promise<string | undefined>, read = readHistory) {
  const process = late(undefined, find)
  const entries = late([], async () => {
    const id = await whenRead(process)
    return id ? read(id) : []
  })
  // A failure to find it shows among the steps, and nowhere else.
  return () => ({ processInstanceId: tracked(process).value, entries })
}

export type History = ReturnType<typeof useHistory>
