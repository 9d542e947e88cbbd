import { erpOaDocReferenceBillQueryById } from './audit'
import { queryByIdHrRoot } from './dictionaries'
import { get, post, put } from './endpoint'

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
  info: erpOaDocReferenceBillQueryById,
  /** The children of the category `pcode`; `removeCode` leaves some out. */
  queryProvisionBroadList: queryByIdHrRoot<CategoryTreeNode[]>,
  queryByCode: get<{ name: string } | null>('/api/erpmng/sys/category/queryByCode'),
}
