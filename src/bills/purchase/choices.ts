import { erpPurchaseCannibalizeApi } from '@/api'
import type { Envelope } from '@/api/request'
import { toast } from '@/platform'

/** A drop-down would only stay empty after a refusal. */
const tellingRefusal =
  <Row>(read: (query?: object) => Promise<Envelope<Row[]>>) =>
  async (query?: object) => {
    const answer = await read(query)
    if (!answer.success && answer.message) void toast(answer.message)
    return answer
  }

export const broadCategories = tellingRefusal(erpPurchaseCannibalizeApi.queryProvisionBroadList)
/** By `parentId`. */
export const smallCategories = tellingRefusal(erpPurchaseCannibalizeApi.queryProvisionSmallList)
/** By their team, as `department`. */
export const warehouses = tellingRefusal(erpPurchaseCannibalizeApi.queryByDepartment)
