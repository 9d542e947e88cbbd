/*
 * Defines the bill for using seals on one document, and prepares a stored one for editing. Its
 * classification fields are those the rules work on. Saving and reopening belong together: body
 * turns an open bid question into 0, and reopen uses the category to find out that it was open.
 */
import { addSealAptitude, editSealAptitude, queryByIdSealAptitude } from '@/api'
import { numberedTitleWith } from '@/bills/shared/numberedTitle'
import { assign } from '@/fields'
import { billKind, sharedNumber } from '@/frames/bill'
import { pathOfDepartment } from '@/frames/form/headEntries'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'
import { formTextOf, isBidUnanswered, type Classification } from './rules'
import { SealBill, sealHead } from './sealBill'

/** Seals and certificates for one document. */
export class SealUse extends SealBill implements Classification {
  applyType: Code = 1
  applyTeam = ''
  signSealWay = ''
  applyCompany = ''
  plateType: Code | null = ''
  /**
   * Starts as "" but is set to null by the rules when plate type or category change, so code that
   * reads it must accept both.
   */
  businessSegment: Code | null = ''
  fileType: Code | null = ''
  fileType_dictText = ''
  isTend: Code | null = ''
  lendYn: Code | null = null
  preProjectId: string | null = ''
  fileToManageTream: string | null = ''
  projectTypeNew: Code | null = ''
  userExplain = ''
  quantity = ''
  signFile: string | null = null
  paymentCollectionProveFile: string | null = null
  useFile: string | null = null
  // Only bills that are made elsewhere have these.
  contractAmount?: Code
  expenseToTream?: string
  projectName?: string
  systemId?: string
  returnSeal?: Code
}

export const sealUse = billKind<SealUse>({
  record: SealUse,
  head: sealHead,
  number: sharedNumber('YZSY', '04'),
  title: numberedTitleWith(' - '),
  read: id => queryByIdSealAptitude({ id }),
  // Both answers go out as numbers: "1" becomes 1, while null and "" become 0.
  body: bill => ({ ...bill, lendYn: Number(bill.lendYn ?? 0), isTend: Number(bill.isTend ?? 0) }),
  add: addSealAptitude,
  edit: editSealAptitude,
  process: {
    flowCode: 'dev_erp_seal_usage_information_001',
    formUrl: '/erp/administration/seal/modules/ErpSealCertificationUseRecordForm',
    formUrlMobile: '/pages/synergy/certificationUseRecord',
    beanName: 'sealUseFlow',
    isAfterStart: '1',
  },
})

/** The laboratory's system has made it: its documents, and how they are sealed, stay as they are. */
export const isFromLims = (bill: SealUse) => bill.systemId === 'lims'

/**
 * Changes the bill in place. Await it before showing the form, as the department's path may have
 * to be looked up.
 */
export async function reopen(bill: SealUse) {
  bill.fileType_dictText = formTextOf(bill.fileType)
  // With plate type 2 and no category a stored 0 becomes null, so the question is asked again;
  // with category 6 it stays a real "否".
  if (isBidUnanswered(bill)) assign(bill, { isTend: null })
  if (!isFromLims(bill)) return
  const { deptId } = getUserInfo()
  // The path is awaited before assign runs, so id and text change together, and neither does if
  // the lookup fails.
  assign(bill, { handlerDeptId: deptId, handlerDeptText: (await pathOfDepartment(deptId)) ?? '' })
}
