import { dictItems, filterMultiDictText } from '@/utils/dictionaries'
import { PROJECT_TASKS, PROJECTS, TEAMS } from './tableDicts'

type Id = string | null | undefined

/** The dictionaries are whole registers: one is read only without a `text`. Empty when it can't be read. */
const nameFrom = async (dictName: string, id: Id, text?: string) =>
  id ? text || filterMultiDictText(await dictItems(dictName).catch(() => []), id) : ''

/** A team as titles name it; the text beside its id may be its full name. */
export const teamAlias = (id: Id) => nameFrom(TEAMS, id)
export const projectNameOf = (id: Id, text?: string) => nameFrom(PROJECTS, id, text)
export const taskNameOf = (id: Id, text?: string) => nameFrom(PROJECT_TASKS, id, text)
