/*
 * Builds the purchasing bills' request objects through purchaseApi, which adds a number request to
 * what billApi already gives. Extras are spread in last, first over gainBillNo and then over add,
 * edit and info, so an extra of the same name replaces the standard call.
 */
import { billApi, get } from '../endpoint'
import {
  erpPurchaseCategoryChildList,
  erpPurchaseCategoryList,
  queryByIdPurchaseApplyAllList,
  queryByIdPurchaseApplyFormAllList,
} from '../purchase'
import { queryProjectReportById } from '../taskDistribution'

/**
 * For a path ending in /erpPurchaseRecipients the number is read from
 * /erpPurchaseRecipients/gainBillNo, beside /add, /edit and /queryById. A path must therefore come
 * without a trailing slash.
 */
const purchaseApi = <Own extends object>(path: string, own = {} as Own) =>
  billApi(path, { gainBillNo: get<string>(`${path}/gainBillNo`), ...own })

/** The top-level categories. A drop-down hands its query to whatever it reads: none of that is sent. */
const queryProvisionBroadList = (_data?: object) => erpPurchaseCategoryList()

export const erpPurchaseApplyFormApi = purchaseApi('/api/erp/purchase/procurement/erpPurchaseApplyForm', {
  queryProvisionBroadList: erpPurchaseCategoryList,
  erpPurchaseApplyFormDetailAllList: queryByIdPurchaseApplyFormAllList,
})

export const erpPurchaseApplyInvitationApi = purchaseApi('/api/erp/purchase/procurement/erpPurchaseApplyInvitation', {
  queryProvisionBroadList,
  erpPurchaseApplyInvitationDetailList: queryByIdPurchaseApplyAllList,
  queryByProjectId: queryProjectReportById,
})

export const erpPurchaseCalibrationApi = purchaseApi('/api/erp/purchase/procurement/erpPurchaseCalibration')

export const erpPurchaseRecipientsApi = purchaseApi('/api/erp/purchase/recipients/erpPurchaseRecipients')

export const erpPurchaseCannibalizeApi = purchaseApi('/api/erp/purchase/recipients/erpPurchaseCannibalize', {
  queryByDepartment: get<{ id: string; storehouseName: string }[]>(
    '/api/erp/purchase/storehouse/erpStorehouseBase/queryByDepartment',
  ),
  queryProvisionBroadList,
  queryProvisionSmallList: erpPurchaseCategoryChildList,
})

/**
 * Both extras read from procurement paths, outside the contract's own base path.
 */
export const erpPurchaseContractApi = purchaseApi('/api/erp/purchase/contract/erpPurchaseContract', {
  applyAllList: get('/api/erp/purchase/procurement/erpPurchaseChecklist/list'),
  urlListDetail: get('/api/erp/purchase/procurement/erpPurchaseApplyInvitationDetail/findInvitationDetail'),
})
