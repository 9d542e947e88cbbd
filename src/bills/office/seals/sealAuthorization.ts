import { addSealAuth, editSealAuth, queryByIdQualification } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { billKind, sharedNumber } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import { thisMinute } from '@/utils/dates'
import { SealBill, sealHead } from './sealBill'

/** One company's seals, lent to another for a time. */
export class SealAuthorization extends SealBill {
  override createTime = thisMinute()
  applyCompany = ''
  companyLevel: Code = ''
  applyDept = ''
  applyAuthPerson = ''
  trustee = ''
  authDateStart = ''
  authDateEnd = ''
  /** The project's id. */
  projectName = ''
  scopeContent = ''
  upload: string | null = null
}

/** Added under one address, read and changed under another, with the same id. */
export const sealAuthorization = billKind<SealAuthorization>({
  record: SealAuthorization,
  head: sealHead,
  number: sharedNumber('YZSQ', '04'),
  title: numberedTitle,
  read: id => queryByIdQualification({ id }),
  add: addSealAuth,
  edit: editSealAuth,
  process: {
    flowCode: 'dev_erp_seal_qualification_authorization_audit_001',
    formUrl: '/erp/administration/seal/modules/ErpSealQualificationAuthorizationAuditForm',
    formUrlMobile: '/pages/synergy/sealQualification',
    beanName: 'sealAuthorizationFlow',
  },
})
