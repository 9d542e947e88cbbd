import { queryByIdHrRoot } from '../dictionaries'
import { billApi, get } from '../endpoint'

/** A class of archives; its `code` is what bills keep. */
export interface CategoryTreeNode {
  code: string
  title: string
}

const bills = '/api/erp/oa/doc/erpOaDocReferenceBill'

export const erpOaDocReferenceBillApi = billApi(bills, {
  gainBillNo: get<string>(`${bills}/getBillNo`),
  /** The children of the category `pcode`; `removeCode` leaves some out. */
  queryProvisionBroadList: queryByIdHrRoot<CategoryTreeNode[]>,
  queryByCode: get<{ name: string } | null>('/api/erpmng/sys/category/queryByCode'),
})
