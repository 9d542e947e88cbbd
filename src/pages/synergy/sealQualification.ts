/*
 * Shows a seal authorization, starting from the audit record that a task names. Reading takes two
 * requests in a row, the second with the id found by the first. The seals follow in a late request
 * of their own and fill both a row and the cards.
 */
import { queryByIdQualification, queryByIdQualificationGetId } from '@/api'
import { need } from '@/api/request'
import type { SealAuthorization } from '@/bills/office/seals/sealAuthorization'
import { kindsOf, readSeals, sealCard } from '@/bills/shared/seal'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, late, lines } from '@/frames/detail'

/** A task names the audit record, and that names the bill. */
const audited = billKind<SealAuthorization>({
  async read(id) {
    const audit = need(await queryByIdQualificationGetId<{ id: string } | null>({ id }))
    // A null audit is returned as it is, and no bill is asked for.
    return audit && queryByIdQualification({ id: audit.id })
  },
})

export default billDetail(audited, {
  // Begins as an empty list; the 选择印章 row shows bill.ids_dictText as long as kindsOf yields
  // nothing.
  setup: bill => ({ seals: late([], () => readSeals(bill.ids)) }),
  sections: (bill, { seals }) => [
    lines('基本信息', [
      ['申请人', bill.handlerId_dictText],
      ['申请部门', bill.handlerDeptId_dictText],
      ['申请时间', bill.createTime],
      ['单据编号', bill.applyCode],
      ['印章所属公司', bill.sealCompany_dictText],
      ['选择印章', () => kindsOf(seals()) || bill.ids_dictText],
      ['申请授权公司', bill.applyCompany_dictText],
      ['申请授权部门', bill.applyDept_dictText],
      ['申请授权责任人', bill.applyAuthPerson_dictText],
      ['被委托方(印章保管人)', bill.trustee_dictText],
      ['项目名称', bill.projectName_dictText],
      ['授权范围及授权说明', bill.scopeContent],
      ['授权印章使用期限', bill.authDateStart && `${bill.authDateStart}~${bill.authDateEnd ?? ''}`],
    ]),
    cards('选择印章', seals, sealCard),
    attachments(bill.upload),
  ],
})
