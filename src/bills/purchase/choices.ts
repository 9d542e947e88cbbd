/*
 * Wraps the category and warehouse queries in `tellingRefusal` once, when the module loads, so the
 * fields that offer them share the wrapped functions.
 */
import { erpPurchaseCannibalizeApi } from '@/api'
import { tellingRefusal } from '@/bills/shared/refusals'

export const broadCategories = tellingRefusal(erpPurchaseCannibalizeApi.queryProvisionBroadList)
/** By `parentId`. */
export const smallCategories = tellingRefusal(erpPurchaseCannibalizeApi.queryProvisionSmallList)
/** By their team, as `department`. */
export const warehouses = tellingRefusal(erpPurchaseCannibalizeApi.queryByDepartment)
