/*
 * Hands tenderNode the prompts for the bidding method, department and unit.
 */
import { tenderNode } from '@/bills/tender/tenderNode'

export default tenderNode({
  biddingMethod: '请选择招标方式',
  tenderDept: '请选择投标部门',
  tenderUnit: '请选择投标单位',
})
