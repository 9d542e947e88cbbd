import { erpHrPostRequirementBillApi as api } from '@/api'
import { unlessRefused } from '@/api/request'
import { DEPARTMENTS } from '@/bills/shared/tableDicts'
import { Bill, billKind } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import { getUserInfo } from '@/store'
import { dictItems, filterMultiDictText } from '@/utils/dictionaries'

/** One post to be filled. */
export class PostRequirementItem {
  id: string | number = clientRowId()
  positionCategory = ''
  postId = ''
  workAddress = ''
  requireQuantity = ''
  educationalRequirements = ''
  sexRequirements = ''
  professionalRequirement = ''
  workExperience = ''
  salarySection = ''
  expectationTime = ''
}

/** A department asks for more people. */
export class PostRequirementBill extends Bill {
  billNo = ''
  applicationId = ''
  applicationDeptId = ''
  proposerDeptText = ''
  teamId = ''
  /** How many it may have. */
  staffingQuantity = ''
  /** How many it has. */
  practicalQuantity = ''
  /** How many it wants: the sum of the lines. */
  requireQuantity: string | number = ''
  requireReason = ''
  remark = ''
  attachments: string | null = null
  itemList: PostRequirementItem[] = []
}

/** The server answers the head counts as numbers, and no list where there are no lines. */
export function asEdited(bill: PostRequirementBill) {
  bill.staffingQuantity = String(bill.staffingQuantity ?? '')
  bill.practicalQuantity = String(bill.practicalQuantity ?? '')
  bill.requireQuantity = String(bill.requireQuantity || '')
  bill.itemList = [...bill.itemList]
}

export const postRequirement = billKind({
  record: PostRequirementBill,
  api,
  head: { applicant: 'applicationId', department: 'applicationDeptId' },
  number: () => api.gainBillNo(),
  async title({ billNo }) {
    const { deptId, orgCodeTxt } = getUserInfo()
    const department = filterMultiDictText(await unlessRefused(dictItems(DEPARTMENTS)), deptId)
    return `${department || orgCodeTxt}-${billNo ?? ''}`
  },
  process: {
    flowCode: 'onl_erp_hr_post_requirement_bill',
    formUrl: 'erp/hr/post/modules/ErpHrPostRequirementBillForm',
    formUrlMobile: '/pages/synergy/erpHrPostRequirementBillList',
    processId: '1540228876863561729',
    beanName: 'erpHrPostRequirementBillServiceImpl',
  },
})
