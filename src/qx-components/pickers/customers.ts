/*
 * Defines two pickers over one register of counterparties. The reader, the search prompt and the
 * lines sit in `card`, which both spread; each then adds its own query, list and title. The list
 * calls use the same endpoint and differ in whether the form may choose the audit state.
 */
import { erpPurchaseSupplierId, erpPurchaseSupplierList } from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, like, picker, whenSet, type Entries, type PickerDef } from '../pickerEngine/definition'

/** A counterparty: the register holds customers and suppliers alike. */
export type SupplierRecord = Entries<{
  enterpriseName: string
  enterpriseCreditCode: string
  enterpriseAddress: string
  enterpriseType: Code
  registerDate: string
  registerCapital: Amount

  commercialType: Code
  officialType: Code
  creditRating: Code
  /** 0 not yet passed, 1 under audit, 2 audited. */
  auditStatus: Code
  /** How often the company has worked with it. */
  cooperationNum: Amount

  bankName: string
  bankAccountName: string
  bankAccountNo: string
  cnapsCode: string
}>

/**
 * Spread first in both pickers, so a key written after it replaces the shared one. `satisfies`
 * checks the shape but keeps the object's own narrower type.
 */
const card = {
  read: byId<SupplierRecord>(erpPurchaseSupplierId),
  search: '请输入企业名称',
  lines: [
    ['企业名称', 'enterpriseName'],
    ['商户类型', 'commercialType_dictText'],
    ['企业信用代码', 'enterpriseCreditCode'],
    ['企业地址', 'enterpriseAddress'],
    ['企业类型', 'enterpriseType_dictText'],
    ['注册时间', 'registerDate'],
    ['注册资本', 'registerCapital'],
  ],
} satisfies Partial<PickerDef<SupplierRecord>>

/** `qSelectCustomerInput`: an audited counterparty. */
export const customers = picker({
  ...card,
  page: '/pages/common/selectCustomer',
  query: { commercialType: '' },
  // `commercialType` stands outside `whenSet` and goes into the request as it is, an empty string
  // included.
  list: ({ commercialType }, keyword, page) =>
    erpPurchaseSupplierList<PageResult<SupplierRecord>>({
      ...page,
      auditStatus: 2,
      commercialType,
      ...whenSet({ enterpriseName: like(keyword) }),
    }),
  // Names the first one chosen. `||` passes over an empty name as well as a missing one: name ''
  // with id '7' gives '7', and no choice at all gives ''.
  title: ([customer]) => customer?.enterpriseName || customer?.id || '',
})

/** `qSelectCustomerInputPopup` */
export const customersPopup = picker({
  ...card,
  query: {
    commercialType: '',
    auditStatus: '',
    /** Names it by its bank account. */
    isFinance: false,
  },
  list: ({ commercialType, auditStatus }, keyword, page) =>
    erpPurchaseSupplierList<PageResult<SupplierRecord>>({
      ...page,
      ...whenSet({ commercialType, auditStatus, enterpriseName: like(keyword) }),
    }),
  // `??` steps in only for null and undefined. With `isFinance` set, a record without
  // `bankAccountName` is titled '' and does not fall back to the enterprise name.
  title: ([customer], { isFinance }) => (isFinance ? customer?.bankAccountName : customer?.enterpriseName) ?? '',
})
