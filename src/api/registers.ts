/*
 * Groups the gateway calls behind the supplier and material registers into objects that a screen
 * can pass around whole. Entries are bound to their path while the module loads and reach the
 * server when somebody calls them. Some are built here by the helpers of `./endpoint`, others are
 * borrowed from the purchase modules, so a change there also changes what these objects do.
 */
import { erpPurchaseCannibalizeApi } from './bills/purchase'
import { get, post, put, remove } from './endpoint'
import { erpPurchaseMaterialList, erpPurchaseMaterialQueryById, erpPurchaseSupplierId } from './purchase'
import { request } from './request'

/**
 * `list` spreads the caller's data after `commercialType: 2`, so 2 is a default and not a fixed
 * filter. `{ commercialType: 1 }` sends 1, and an explicit `undefined` also replaces the 2 and is
 * then left out of the query altogether. It resolves to the whole envelope, so the caller has to
 * look at `success`.
 */
export const erpPurchaseSupplierApi = {
  list: <T>(data: object) =>
    request.get<T>('/api/erp/purchase/supplier/erpPurchaseSupplier/list2', { commercialType: 2, ...data }),
  add: post<{ id: string }>('/api/erp/purchase/supplier/erpPurchaseSupplier/add'),
  edit: put('/api/erp/purchase/supplier/erpPurchaseSupplier/edit'),
  queryById: erpPurchaseSupplierId,
  childList: get('/api/erp/omc/customermanager/erpOmcCustomerManagerContact/allList'),
  submit: get('/api/erp/purchase/supplier/erpPurchaseSupplier/submit'),
  /** For a supplier that is completed on the way to a contract. */
  supplierSubmit: get('/api/erp/purchase/supplier/erpPurchaseSupplier/supplierSubmit'),
  deleteData: remove('/api/erp/purchase/supplier/erpPurchaseSupplier/delete'),
  audit: get('/api/erp/purchase/supplier/erpPurchaseSupplier/audit'),
  updateRejectExcuseOne: put('/api/erp/purchase/supplier/erpPurchaseSupplier/updateRejectExcuseOne'),
  overrule: get('/api/erp/purchase/supplier/erpPurchaseSupplier/overrule'),
  counterTrial: get('/api/erp/purchase/supplier/erpPurchaseSupplier/counterTrial'),
  editCreditRating: put('/api/erp/purchase/supplier/erpPurchaseSupplier/editCreditRating'),
  /** 1 when any supplier bears it, also the one that asks; else 0. */
  queryByEnterpriseName: get<string | number>('/api/erp/purchase/supplier/erpPurchaseSupplier/queryByEnterpriseName'),
  queryByEnterpriseCreditCode: get<string | number>(
    '/api/erp/purchase/supplier/erpPurchaseSupplier/queryByEnterpriseCreditCode',
  ),
  /** An informal supplier. */
  addSupplier: post('/api/erp/purchase/supplier/erpPurchaseSupplier/addSupplier'),
}

/**
 * The two provision lists are read off `erpPurchaseCannibalizeApi` while this module loads. That
 * object must be ready by then, so an import cycle between the two modules would break here.
 */
export const erpMaterialApi = {
  list: erpPurchaseMaterialList,
  add: post<{ id: string }>('/api/erp/purchase/material/erpMaterial/add'),
  edit: put('/api/erp/purchase/material/erpMaterial/edit'),
  queryById: erpPurchaseMaterialQueryById,
  submit: get('/api/erp/purchase/material/erpMaterial/submit'),
  deleteData: remove('/api/erp/purchase/material/erpMaterial/delete'),
  audit: get('/api/erp/purchase/material/erpMaterial/audit'),
  overrule: get('/api/erp/purchase/material/erpMaterial/overrule'),
  counterTrial: get('/api/erp/purchase/material/erpMaterial/counterTrial'),
  queryProvisionBroadList: erpPurchaseCannibalizeApi.queryProvisionBroadList,
  queryProvisionSmallList: erpPurchaseCannibalizeApi.queryProvisionSmallList,
}

/**
 * Reads only: one entry for the main record, one for its specification rows, which come from a
 * different path.
 */
export const srmMaterialMasterApi = {
  queryById: get('/api/erp/srm/material/master/srmMaterialMasterMain/queryById'),
  specList: get('/api/erp/srm/material/master/srmMaterialMasterSpecDetail/allList'),
}
