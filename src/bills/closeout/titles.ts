import { dictItems, filterMultiDictText } from '@/utils/dictionaries'

/** The dictionaries are whole registers: they are read only where a bill lacks the text beside the id. */
const nameFrom = (dictName: string) => async (id: string | null, text?: string) =>
  id ? text || filterMultiDictText(await dictItems(dictName).catch(() => []), id) : ''

export const projectNameOf = nameFrom('erp_omc_project,project_name,id')
export const taskNameOf = nameFrom('erp_omc_project_task,category_name,id')
