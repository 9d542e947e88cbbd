/*
 * Calls tenderNode with prompts for six fields, false for two, and labels for the two end dates
 * and the bidding method.
 */
import { tenderNode } from '@/bills/tender/tenderNode'

export default tenderNode(
  {
    entriesEndDate: '请选择报名截止日期',
    tenderEndDate: '请选择投标截止日期',
    controlPrice: '请填写投标控制价',
    entryFee: '请填写报名费',
    tenderBond: '请填写保证金',
    tenderUnit: '请选择投标单位',
    needHelp: false,
    helperIds: false,
  },
  { entriesEndDate: '报名截止日期', tenderEndDate: '投标截止日期', biddingMethod: '投标方式' },
)
