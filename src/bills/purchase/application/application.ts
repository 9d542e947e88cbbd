/*
 * Holds the two bills that apply for a purchase, the plain one and the tender one, and the rules
 * that decide between them. Both share their lines and one way to total them. That total is worked
 * out afresh from the lines for the budget that is sent and for the comparison with the threshold,
 * so the two can't drift apart. The checks look at the lines first and at the size of the total
 * after that.
 */
import { erpPurchaseApplyFormApi, erpPurchaseApplyInvitationApi } from '@/api'
import { billKind } from '@/frames/bill'
import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { plus, times, type Amount } from '@/utils/money'
import type { MaterialLine } from '../material'
import { PurchaseBill, purchaseKind, servedBy, storedTotal } from '../purchaseBill'

export interface PurchaseMaterialLine extends MaterialLine {
  /** The material's code. */
  materialBillId: string
  /** The subtotal. A stored one stays until quantity or price are typed. */
  allAmount?: Amount
  /** A tender purchase names its project on the bill. */
  projectId?: string
}

/** What both ways to apply for a purchase have. */
export class Application extends PurchaseBill {
  teamId = ''
  expectUseTime = ''
  /** "administration", "business" … */
  provisionBroadType = ''
  /** The category that all its materials belong to. */
  provisionBroad?: string
  businessSegment?: string | null
  /**
   * The initialiser runs for each new bill, so no two share a list.
   */
  detailList: PurchaseMaterialLine[] = []
}

export class Purchase extends Application {
  override provisionBroad = ''
  proposerDeptId = ''
  /** Whether a designated supplier delivers. */
  isSupplier: Code = ''
  purchaseBudgetAmount: Amount = null
  urgentStatus?: string | null
  purchaseReason = ''
  isUrgency = '1'
}

export class TenderPurchase extends Application {
  override businessSegment: string | null = ''
  departId = ''
  projectId = ''
  projectBudget: Amount = null
  payManner = ''
  invitationManner: Code = ''
  description = ''
}

/**
 * Multiplies quantity by price again and ignores the stored subtotals: 3 at 200 and 2 at 50 make
 * 700. Without lines the answer is null, not zero.
 */
export const budgetOf = ({ detailList }: Application) =>
  detailList.length ? storedTotal(plus(0, ...detailList.map(line => times(line.amount, line.budgetAmount)))) : null

export const purchase = billKind<Purchase>({
  record: Purchase,
  ...purchaseKind('proposerDeptId'),
  ...servedBy(erpPurchaseApplyFormApi),
  lists: { detailList: billId => erpPurchaseApplyFormApi.erpPurchaseApplyFormDetailAllList({ billId }) },
  // The total comes after the spread so that it replaces the stored budget in the copy. The bill
  // itself stays as it is.
  body: bill => ({ ...bill, purchaseBudgetAmount: budgetOf(bill) }),
  process: {
    flowCode: 'dev_erp_purchase_apply_form_001',
    formUrl: '/erp/purchase/procurement/modules/ErpPurchaseApplyFormForm',
    formUrlMobile: '/pages/synergy/erpPurchaseApplyFormList',
    processId: '1560089400301527041',
    beanName: 'erpPurchaseApplyFormServiceImpl',
  },
})

export const tenderPurchase = billKind<TenderPurchase>({
  record: TenderPurchase,
  ...purchaseKind('departId'),
  ...servedBy(erpPurchaseApplyInvitationApi),
  lists: { detailList: billId => erpPurchaseApplyInvitationApi.erpPurchaseApplyInvitationDetailList({ billId }) },
  body: bill => ({ ...bill, projectBudget: budgetOf(bill) }),
  process: {
    flowCode: 'onl_erp_purchase_apply_invitation',
    formUrl: '/erp/purchase/procurement/modules/ErpPurchaseApplyInvitationForm',
    formUrlMobile: '/pages/synergy/erpPurchaseApplyInvitationList',
    processId: '1559851668106854401',
    beanName: 'erpPurchaseApplyInvitationServiceImpl',
  },
})

const TENDER_THRESHOLD = 10_000

/**
 * The threshold itself counts as large. A bill without lines has a null budget, which becomes 0
 * here and so is not large.
 */
const isLarge = (bill: Application) => Number(budgetOf(bill)) >= TENDER_THRESHOLD

/**
 * Answers the first message that applies, or false. A quantity of zero is refused like an empty
 * one.
 */
const checkLines = ({ detailList }: Application) =>
  (!detailList.length && '请添加物料明细信息！') ||
  (detailList.some(line => !Number(line.amount)) && '请填写物料明细中的数量！') ||
  (detailList.some(line => isEmpty(line.budgetAmount)) && '请填写物料明细中的预算价格！')

/**
 * All three must hold: a large purchase of the business type, or one whose isSupplier isn't 0, may
 * stay a plain application.
 */
const needsTender = (bill: Purchase) =>
  bill.provisionBroadType !== 'business' && is(bill.isSupplier, 0) && isLarge(bill)

export const checkPurchase = (bill: Purchase) =>
  checkLines(bill) || (needsTender(bill) && '当前采购总金额大于等于10000元，请走招标采购申请单！')

/**
 * Size alone decides here, whatever the type: 9999.99 is refused and 10000 passes.
 */
export const checkTenderPurchase = (bill: TenderPurchase) =>
  checkLines(bill) || (!isLarge(bill) && '当前采购总金额小于10000元，请走采购申请单！')
