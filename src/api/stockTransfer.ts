import { get, post, put } from './endpoint'
import { erpPurchaseCategoryChildList, erpPurchaseCategoryList, queryByIdPurchaseCannibalize } from './purchase'

export const erpPurchaseCannibalizeApi = {
  gainBillNo: get<string>('/api/erp/purchase/recipients/erpPurchaseCannibalize/gainBillNo'),
  add: post<string>('/api/erp/purchase/recipients/erpPurchaseCannibalize/add'),
  edit: put('/api/erp/purchase/recipients/erpPurchaseCannibalize/edit'),
  info: queryByIdPurchaseCannibalize,
  queryByDepartment: get<{ id: string; storehouseName: string }[]>(
    '/api/erp/purchase/storehouse/erpStorehouseBase/queryByDepartment',
  ),
  /** The top-level categories. A drop-down hands its query to whatever it reads: none of that is sent. */
  queryProvisionBroadList: (_data?: object) => erpPurchaseCategoryList(),
  queryProvisionSmallList: erpPurchaseCategoryChildList,
}
