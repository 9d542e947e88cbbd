import { erpOaDocReferenceBillApi } from '@/api'
import { need } from '@/api/request'
import { ownName } from '@/bills/shared/numberedTitle'
import { Bill, billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import { chineseDate } from '@/utils/dates'

/** Somebody wants to see a filed archive. */
class ArchiveLookup extends Bill {
  billNo = ''
  employeeId = ''
  departId = ''
  departIdText = ''
  teamId = ''
  /** The archive's class and sub-class, by their codes. */
  docBigCategory = ''
  docSmallCategory: string | null = ''
  /** The chosen file's id, in the register that its class belongs to. */
  docName: string | null = ''
  docBillNo: string | null = ''
  docClassification: Code | null = ''
  docAddress: string | null = ''
  docTeamId: string | null = ''
  /** Whether the file leaves the archive room. */
  isOutside = ''
  referenceTime = ''
  totalNumber = ''
  backTime = ''
  referenceReason = ''
  attachment: string | null = null
}

export type ErpOaDocReferenceBill = ArchiveLookup

/** An unknown class leaves no gap in the title. */
async function nameOf(code: string | null) {
  const category = await erpOaDocReferenceBillApi
    .queryByCode({ code: code ?? '' })
    .then(need)
    .catch(() => null)
  return category?.name ? `${category.name} - ` : ''
}

async function titleOf({ docBigCategory, docSmallCategory, createTime }: ArchiveLookup) {
  const categories = (await nameOf(docBigCategory)) + (await nameOf(docSmallCategory))
  return `档案查阅单-${categories}${ownName()} - ${chineseDate(createTime)}`
}

export const archiveLookup = billKind({
  record: ArchiveLookup,
  api: erpOaDocReferenceBillApi,
  head: { applicant: 'employeeId', department: 'departId', departmentText: 'departIdText' },
  number: () => erpOaDocReferenceBillApi.gainBillNo(),
  title: titleOf,
  process: {
    flowCode: 'onl_erp_oa_doc_reference_bill',
    formUrl: '/oa/doc/modules/ErpOaDocReferenceBillForm',
    formUrlMobile: '/pages/synergy/erpOaDocReferenceBillForm',
    beanName: 'erpOaDocReferenceBillServiceImpl',
    processId: '1560089400301527041',
  },
})

/** Files of these classes stand in the document register, all others among the projects' archives. */
export const isInRegister = (category?: string | null) => category === 'A04A01' || category === 'A04A02'
