import { get, post, put } from './endpoint'
import { request } from './request'

export interface MaterialCategory {
  id: string
  categoryName: string
  /** On the top level: "01", "02" … */
  categoryCode?: string
}

export const erpPurchaseCannibalizeApi = {
  gainBillNo: get<string>('/api/erp/purchase/recipients/erpPurchaseCannibalize/gainBillNo'),
  add: post<string>('/api/erp/purchase/recipients/erpPurchaseCannibalize/add'),
  edit: put('/api/erp/purchase/recipients/erpPurchaseCannibalize/edit'),
  info: get('/api/erp/purchase/recipients/erpPurchaseCannibalize/queryById'),
  queryByDepartment: get<{ id: string; storehouseName: string }[]>(
    '/api/erp/purchase/storehouse/erpStorehouseBase/queryByDepartment',
  ),
  /** The top-level categories. A drop-down hands its query to whatever it reads: none of that is sent. */
  queryProvisionBroadList: (_data?: object) =>
    request.get<MaterialCategory[]>('/api/erp/purchase/material/erpMaterialCategory/queryAllParent'),
  queryProvisionSmallList: get<MaterialCategory[]>(
    '/api/erp/purchase/material/erpMaterialCategory/queryChildrenByParentId',
  ),
}
