/*
 * Describes a supplier as the forms edit it, and how it is read and stored. The record and its
 * contacts come from two separate calls that both need the supplier's id; without one, neither is
 * made.
 */
import { erpPurchaseSupplierApi as api } from '@/api/registers'
import { billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import { FIRST_HUNDRED } from '@/utils/paging'

export class SupplierContactRow {
  lxr = ''
  lxfs = ''
}

export class Supplier {
  id?: string
  proposerDeptId = ''
  proposer = ''
  createTime = ''

  enterpriseName = ''
  commercialType: Code = ''
  enterpriseCreditCode = ''
  enterpriseType: Code = ''
  legalRepresentative = ''
  enterpriseAddress = ''
  registerDate = ''
  registerCapital = ''
  bankAccountName?: string
  cnapsCode?: string
  bankName = ''
  bankAccountNo = ''
  companyWeb = ''
  provisionBroad = ''
  /** Several ids, joined by ",". */
  provisionSmall = ''
  /**
   * The spelling is that of the data: ContactUnitForm hands back an entry of this very name.
   */
  mainBussiness = ''

  legalRepresentativeCard = ''
  bussinessLicense = ''
  supplierCertification = ''
  cooperativeContract = ''

  /**
   * Read by a call of its own, through `lists` below.
   */
  detailList: SupplierContactRow[] = []

  // The server's own.
  auditStatus?: Code
  rejectExcuse?: string
  creditRating?: Code
  provisionSmallRel?: string
}

const contactsOf = (mainId: string) => api.childList({ ...FIRST_HUNDRED, mainId, field: 'id' })

export const supplier = billKind({
  record: Supplier,
  read: async id => (id ? api.queryById({ id }) : undefined),
  lists: { detailList: id => (id ? contactsOf(id) : undefined) },
  add: api.add,
  edit: api.edit,
})

/**
 * `as const` keeps each key as a literal type, so that the keys can be checked as entries of the
 * record.
 */
export const qualifications = [
  { label: '法人身份证', key: 'legalRepresentativeCard' },
  { label: '营业执照', key: 'bussinessLicense' },
  { label: '供应商资质证书', key: 'supplierCertification' },
  { label: '以往合作合同', key: 'cooperativeContract' },
] as const
