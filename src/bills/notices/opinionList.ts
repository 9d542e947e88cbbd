import { request, type PageResult } from '@/api/request'
import type { Line } from '@/frames/detail'
import { listPage } from '@/frames/list'

interface Opinion {
  empDepartIds_dictText?: string
  empId_dictText?: string
  opinion?: string
  timeIssue?: string
  feedbackOpinion?: string
}

/** The page of what the receivers of one record have written. `idKeys` name the record in the query. */
export const opinionList = (url: string, idKeys: string[], written: (row: Opinion) => Line[]) =>
  listPage({
    list: (page, { query: { id = '' } }) =>
      request.get<PageResult<Opinion>>(url, { ...Object.fromEntries(idKeys.map(key => [key, id])), ...page }),
    card: row => [['部门', row.empDepartIds_dictText], ['人员', row.empId_dictText], ...written(row)],
  })
