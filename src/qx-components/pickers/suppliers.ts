import { erpPurchaseSupplierId, erpPurchaseSupplierList } from '@/api'
import type { PageResult } from '@/api/request'
import { byId, like, picker, type Line } from '../pickerEngine/definition'
import type { SupplierRecord } from './customers'

/** How the pages of the supplier and material registers are opened, and what their parts are called. */
export const APPTYPE = {
  ADD: 'add',
  EDIT: 'edit',
  CONTACTUNIT: 'contactUnit',
  CONTACTS: 'contacts',
  COMPANYDATA: 'companyData',
} as const

export const supplierLines: Line<SupplierRecord>[] = [
  ['企业名称', 'enterpriseName'],
  ['商户类型', 'officialType_dictText'],
  ['企业信用代码', 'enterpriseCreditCode'],
  ['企业地址', 'enterpriseAddress'],
  ['企业类型', 'enterpriseType_dictText'],
  ['注册时间', 'registerDate'],
  ['注册资本', 'registerCapital'],
  ['授信等级', 'creditRating_dictText'],
]

/** A supplier whose record and cooperation allow it. Its selection page has rules of its own. */
export const suppliers = picker({
  page: '/pages/common/selectSupplier/selectSupplierInput',
  query: {
    /** Refuses with a message, without the offer to complete the supplier's record. */
    isProPayContract: '',
    /** Refuses nobody. */
    isNoJudge: '',
    officialType: '0',
  },
  list: ({ officialType }, keyword, page) =>
    erpPurchaseSupplierList<PageResult<SupplierRecord>>({
      ...page,
      commercialType: '2',
      officialType,
      enterpriseName: like(keyword),
    }),
  read: byId<SupplierRecord>(erpPurchaseSupplierId),
  search: '请输入企业名称',
  title: 'enterpriseName',
  lines: supplierLines,
})
