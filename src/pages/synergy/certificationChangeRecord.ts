/*
 * Read-only detail page for a change to seal certificates. The bill is read by id through its own
 * bill kind and carries just the joined ids of its seals. Setup therefore reads the seals
 * separately.
 */
import { queryByIdCertificationChange } from '@/api'
import { readSeals } from '@/bills/shared/seal'
import { billKind } from '@/frames/bill'
import { billDetail, cards, late, lines } from '@/frames/detail'

interface SealChange {
  handlerId: string
  applyDept: string
  createTime: string
  reason: string
  /** The seals' ids, joined by ",". */
  baseId: string
}

const sealChange = billKind<SealChange>({ read: id => queryByIdCertificationChange({ id }) })

export default billDetail(sealChange, {
  // Starts from an empty list, so the page can be drawn before the seals have been read.
  setup: bill => ({ seals: late([], () => readSeals(bill.baseId)) }),
  sections: (bill, { seals }) => [
    lines('基本信息', [
      ['申请人', bill.handlerId_dictText],
      ['申请部门', bill.applyDept_dictText],
      ['申请时间', bill.createTime],
      ['原因', bill.reason],
    ]),
    cards('印章资质', seals, seal => [
      ['印章资质编号', seal.sealQualificationId],
      ['名称', seal.name],
      ['印章类别', seal.sealType],
      ['申请人', seal.handlerId],
      ['申请部门', seal.handlerDeptId],
    ]),
  ],
})
