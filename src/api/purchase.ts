/*
 * Binds the purchasing endpoints to request functions: contracts, materials, applications,
 * calibrations, transfers, recipients, stock checks and suppliers. Some paths are written here and
 * others come from urls, but both kinds behave alike and send nothing until called. Answers arrive
 * as envelopes, with the category lists the only typed ones. The bill objects in bills/purchase
 * reuse several of these functions and derive other calls from the same base paths.
 */
import { get, post, put } from './endpoint'
import * as urls from './urls'

/**
 * Row shape shared by the parent and child category lists, so a field that only one level fills in
 * has to stay optional.
 */
export interface MaterialCategory {
  id: string
  categoryName: string
  /** On the top level: "01", "02" … */
  categoryCode?: string
}

export const erpPurchaseContractList = get('/api/erp/purchase/contract/erpPurchaseContract/allList')
export const erpPurchaseContractQueryById = get('/api/erp/purchase/contract/erpPurchaseContract/queryById')
export const queryByIdPurchaseContract = get(urls.PURCHASECONTRACTQUERYBYID)
/**
 * Reads the payment rows through their own resource; the supplies of a contract have a separate
 * one below.
 */
export const queryByIdPurchaseContractPayAllList = get('/api/erp/purchase/contract/erpPurchaseContractPayment/allList')
export const erpPurchaseContractPaymentQueryById = get(
  '/api/erp/purchase/contract/erpPurchaseContractPayment/queryById',
)
/**
 * Takes the plural path; erpPurchaseContractPaymentQueryById above is the single-record read.
 */
export const erpPurchaseContractPaymentQueryByIds = get(
  '/api/erp/purchase/contract/erpPurchaseContractPayment/queryByIds',
)
export const queryByIdPurchaseContractSuppliesAllList = get(
  '/api/erp/purchase/contract/erpPurchaseContractSupplies/allList',
)
export const erpPurchaseMaterialList = get('/api/erp/purchase/material/erpMaterial/list')
export const erpPurchaseMaterialQueryById = get('/api/erp/purchase/material/erpMaterial/queryById')
export const erpPurchaseMaterialQueryByIds = get('/api/erp/purchase/material/erpMaterial/queryByIds')
/**
 * The result is an array inside the envelope, not the array itself. Some bill objects call this
 * through a wrapper that drops the caller's data, while the application form passes it on.
 */
export const erpPurchaseCategoryList = get<MaterialCategory[]>(
  '/api/erp/purchase/material/erpMaterialCategory/queryAllParent',
)
/**
 * Typed like the parent list, and reused as queryProvisionSmallList by the erpPurchaseCannibalize
 * bill object.
 */
export const erpPurchaseCategoryChildList = get<MaterialCategory[]>(
  '/api/erp/purchase/material/erpMaterialCategory/queryChildrenByParentId',
)
export const erpPurchaseApplyFormAllList = get('/api/erp/purchase/procurement/erpPurchaseApplyForm/allList')
export const erpPurchaseApplyFormQueryById = get('/api/erp/purchase/procurement/erpPurchaseApplyForm/queryById')
export const queryByIdPurchaseApplyForm = get(urls.PURCHASEAPPLYFORMQUERYBYID)
/**
 * The application form object exposes this as erpPurchaseApplyFormDetailAllList.
 */
export const queryByIdPurchaseApplyFormAllList = get(urls.PURCHASEAPPLYFORMALLLIST)
export const erpPurchaseApplyInvitationAllList = get('/api/erp/purchase/procurement/erpPurchaseApplyInvitation/allList')
export const erpPurchaseApplyInvitationQueryById = get(
  '/api/erp/purchase/procurement/erpPurchaseApplyInvitation/queryById',
)
export const queryByIdPurchaseApply = get(urls.PURCHASEAPPLYQUERYBYID)
/**
 * The constant is spelled with a lower-case "ll" in AllLIST; the name here has to match it
 * exactly. The invitation object reuses this function for its detail rows.
 */
export const queryByIdPurchaseApplyAllList = get(urls.PURCHASEAPPLYAllLIST)
/**
 * Goes to the srm service, unlike the functions around it, which read from erp/purchase.
 */
export const srmPurchaseApplyFormDetailList = get('/api/erp/srm/purchase/srmPurchaseApplyFormDetail/list')
export const erpPurchaseCalibrationList = get('/api/erp/purchase/procurement/erpPurchaseCalibration/allList')
export const erpPurchaseCalibrationQueryById = get('/api/erp/purchase/procurement/erpPurchaseCalibration/queryById')
export const queryByIdPurchaseCalibration = get(urls.PURCHASECALIBRATIONQUERYBYID)
export const queryByIdPurchaseCalibrationDetailAllList = get(urls.PURCHASECALIBRATIONDETAILALLLIST)
/**
 * The opinion resource has its own endpoints, separate from the calibration ones above.
 */
export const erpPurchaseCalibrationOpinionListOnlyForPop = get(
  '/api/erp/purchase/procurement/erpPurchaseCalibrationOpinion/listOnlyForPop',
)
export const queryByIdPurchaseCalibrationOpinion = get(
  '/api/erp/purchase/procurement/erpPurchaseCalibrationOpinion/queryById',
)
export const queryByIdPurchaseCalibrationOpinionDetailAllList = get(
  '/api/erp/purchase/procurement/erpPurchaseCalibrationOpinionDetail/allList',
)
/**
 * The path says OptionUnit where the function name says OpinionUnit; the request uses the path as
 * written.
 */
export const queryByIdPurchaseCalibrationOpinionUnitAllList = get(
  '/api/erp/purchase/procurement/erpPurchaseCalibrationOptionUnit/allList',
)
export const queryByIdPurchaseCalibrationUnitAllList = get(urls.PURCHASECALIBRATIONUNITALLLIST)
/**
 * A check sent as a POST; the outcome is in the answer, so a resolved promise alone says nothing
 * about it.
 */
export const checkErpPurchaseCannibalize = post(
  '/api/erp/purchase/recipients/erpPurchaseCannibalize/checkErpPurchaseCannibalize',
)
/**
 * A separate stock check on the same resource, sent as a GET.
 */
export const erpPurchaseCannibalizeCheckStock = get('/api/erp/purchase/recipients/erpPurchaseCannibalize/checkStock')
export const queryByIdPurchaseCannibalize = get(urls.PURCHASECANNIBALIZEQUERYBYID)
export const queryByIdPurchaseCannibalizeAllList = get(urls.PURCHASECANNIBALIZEQUERYBYIDALLLIST)
/**
 * Same address as add in erpPurchaseRecipientsApi, and the edit below matches that object's edit.
 * A change of base path has to cover both modules.
 */
export const erpPurchaseRecipientsAdd = post('/api/erp/purchase/recipients/erpPurchaseRecipients/add')
export const erpPurchaseRecipientsEdit = put('/api/erp/purchase/recipients/erpPurchaseRecipients/edit')
export const queryByIdPurchaseRecipients = get(urls.PURCHASERECIPIENTSQUERYBYID)
export const queryByIdPurchaseRecipientsAllList = get(urls.PURCHASERECIPIENTSQUERYBYIDALLLIST)
/**
 * Detail rows and the bill itself come from two constants, so a page showing both needs two
 * requests.
 */
export const queryByIdPurchaseWarehouseCheckBillDetail = get(urls.PURCHASECHECKBILLQUERYBYIDDETAIL)
export const queryByIdPurchaseWarehouseCheckBill = get(urls.PURCHASECHECKBILLQUERYBYID)
export const erpPurchaseSupplierList = get('/api/erp/purchase/supplier/erpPurchaseSupplier/list')
export const erpPurchaseSupplierId = get('/api/erp/purchase/supplier/erpPurchaseSupplier/queryById')
/**
 * Unlike erpPurchaseSupplierId, this is the read for several suppliers, on its own path.
 */
export const querySupplierByIds = get('/api/erp/purchase/supplier/erpPurchaseSupplier/queryByIds')
