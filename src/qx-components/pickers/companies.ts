/*
 * Defines two pickers over the same company files, one with a selection page and one without. They
 * share the record type, the reader and the leading lines, so a change to any of these shows in
 * both. They part at the audit state: the first fixes it, the second takes it from the form.
 */
import { erpCompanyFilesId, erpCompanyFilesList } from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { like, picker, whenSet, type Entries, type Line } from '../pickerEngine/definition'

/** A company of the group. */
export type CompanyFileRecord = Entries<{
  fileName: string
  enterpriseCreditCode: string
  enterpriseAddress: string
  legalRepresentative: string
  /** In 10,000 yuan. */
  registerCapital: Amount
  companyLevel: Code
  bankName: string
  bankAccountNo: string
}>

/**
 * Kept apart from `address` so that `companies` can put the company level between the two.
 */
const head: Line<CompanyFileRecord>[] = [
  ['统一社会信用代码', 'enterpriseCreditCode'],
  ['名称', 'fileName'],
  ['公司法人', 'legalRepresentative'],
  ['注册资本（万元）', 'registerCapital'],
]
const address: Line<CompanyFileRecord> = ['公司地址', 'enterpriseAddress']

/**
 * Passes its argument on unsplit as one `id`; there is no plural endpoint here.
 */
const read = (id: string) => erpCompanyFilesId<CompanyFileRecord>({ id })

/** `qSelectCompanyInput`: an audited company, chosen on a selection page. */
export const companies = picker({
  page: '/pages/common/selectCompany',
  query: {
    /** Company ids joined by ",": only these are offered. */
    listRange: '',
  },
  // `listRange` is sent under the name `id`, and the typed name narrows the rows further.
  // `auditStatus` is not part of `query`, so a form can't change it.
  list: ({ listRange }, keyword, page) =>
    erpCompanyFilesList<PageResult<CompanyFileRecord>>({
      ...page,
      auditStatus: 2,
      ...whenSet({ id: listRange, fileName: like(keyword) }),
    }),
  read,
  search: '请输入企业名称',
  title: 'fileName',
  isTitleBeside: true,
  lines: [...head, ['公司级别', 'companyLevel_dictText'], address],
})

/** `qSelectCompanyInputPopup` */
export const companiesPopup = picker({
  query: { auditStatus: '' },
  list: ({ auditStatus }, keyword, page) =>
    erpCompanyFilesList<PageResult<CompanyFileRecord>>({
      ...page,
      ...whenSet({ auditStatus, fileName: like(keyword) }),
    }),
  read,
  search: '请输入企业名称',
  title: 'fileName',
  isTitleBeside: true,
  lines: [...head, address],
  mayEmpty: true,
})
