import { get, post, put } from './endpoint'
import { HREMPLOYEETREEROOT } from './urls'

/** A class of archives; its `code` is what bills keep. */
export interface CategoryTreeNode {
  code: string
  title: string
}

const bills = '/api/erp/oa/doc/erpOaDocReferenceBill'

export const erpOaDocReferenceBillApi = {
  gainBillNo: get<string>(`${bills}/getBillNo`),
  add: post<string>(`${bills}/add`),
  edit: put(`${bills}/edit`),
  info: get(`${bills}/queryById`),
  /** The children of the category `pcode`; `removeCode` leaves some out. */
  queryProvisionBroadList: get<CategoryTreeNode[]>(HREMPLOYEETREEROOT),
  queryByCode: get<{ name: string } | null>('/api/erpmng/sys/category/queryByCode'),
}
