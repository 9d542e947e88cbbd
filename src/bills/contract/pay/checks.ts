/*
 * Looks for what is wrong with a contract and gives the first objection as a text, or something
 * falsy if there is none. The checks are chained with `||`, so their order decides which message
 * is shown, and later ones don't run once one has objected. `checkPayContract` serves the form and
 * `checkAtAdministrator` the administrator's node; both compare the plan with the contract amount.
 */
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { money, sum } from '@/utils/money'
import type { Contract, SplitContract } from '../contract'
import { checkPayParties, checkPayPartiesAtNode, checkReceivablePartiesAtNode } from '../partyChecks'
import { isFiled, isSealed } from '../terms'
import { isResearch, labelsOf } from './feeTypes'

/**
 * Both sides go through `money`, so 100 and "100.00" count as equal. An empty contract amount
 * counts as 0.
 */
const misses = (bill: Contract, total: number) => money(total) !== money(bill.bchte || 0)

export const PLAN_MISSES = '计划总金额与合同金额不对等!'

const checkPlanTotal = (bill: Contract) => misses(bill, sum(bill.planList, 'je')) && PLAN_MISSES

export const checkPayContract = (bill: Contract) => checkPlanTotal(bill) || checkPayParties(bill)

/**
 * Each type looks at its own link only: type 2 with a `calibrationId` but no `purchaseApplyId` is
 * still objected to. A contract that doesn't rest on a purchase passes at once.
 */
function checkPurchase({ isCategoryType, provisionType: type, ...linked }: Contract) {
  if (!is(isCategoryType, 1)) return
  if (!type) return '请选择采购类型'
  const isUnlinked =
    (is(type, 1) && !linked.calibrationId) ||
    (is(type, 2) && !linked.purchaseApplyId) ||
    (is(type, 3) && !linked.invitationId)
  return isUnlinked && '请选择关联单据'
}

/**
 * Method 1 divides by percentage and needs exactly 100: 60 and 40 pass, 60 and 39 don't. Any other
 * method compares the amounts with the contract.
 */
const checkShares = (bill: SplitContract) =>
  is(bill.distributionMethod, 1)
    ? sum(bill.classList, 'htzb') !== 100 && '合同占比相加不等于100%，请重新填写!'
    : misses(bill, sum(bill.classList, 'fphte')) && '所有分配金额总计和本次合同额不相等，请重新填写!'

/**
 * Here a plan must exist, whatever its total; the total itself has been compared before this is
 * reached.
 */
const checkReceivable = (bill: SplitContract) =>
  checkShares(bill) || (!bill.planList.length && '请填写收付款计划') || checkReceivablePartiesAtNode(bill)

/** The administrator's first objection. A receivable contract may come by, too. */
export const checkAtAdministrator = (bill: SplitContract) =>
  (!bill.htmc && '请输入合同名称') ||
  checkPurchase(bill) ||
  (!bill.yjgsnd && labelsOf(bill).year) ||
  (!bill.qdrq && '请选择签订日期') ||
  (!bill.contractOrgFile && '请上传合同原件扫描件') ||
  (!isResearch(bill) && bill.bail === '' && '请输入履约保证金') ||
  (is(bill.htlx, 1) && bill.distributionMethod === '' && '请输入分配方式') ||
  (isSealed(bill) && !bill.yzlx && '请选择印章类型') ||
  (isSealed(bill) && !Number(bill.yyfs) && '请输入用印份数') ||
  (isEmpty(bill.sfcd) && '请选择是否存档') ||
  (isFiled(bill) && isEmpty(bill.cdfs) && '请输入存档份数') ||
  checkPlanTotal(bill) ||
  (is(bill.htlx, 1) ? checkReceivable(bill) : checkPayPartiesAtNode(bill))
