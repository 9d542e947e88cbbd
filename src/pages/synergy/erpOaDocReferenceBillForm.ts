/*
 * Shows a request to consult an archived file, with the applicant, the file and the loan terms.
 * The file's number can have changed since the request was stored, so setup looks it up again in
 * the register that the file belongs to. The page doesn't wait for that: it starts with the stored
 * number, and the answer replaces it.
 */
import { ref } from 'vue'
import { erpOaDocBaseInfoById, erpProjectArchiveFileById } from '@/api'
import { need } from '@/api/request'
import { archiveLookup, isInRegister, type ErpOaDocReferenceBill } from '@/bills/archives/archiveLookup'
import { attachments, billDetail, lines } from '@/frames/detail'

/** The file's number as its register has it now. */
async function readFileNo({ docName, docBigCategory, docBillNo }: ErpOaDocReferenceBill) {
  // Without docName there is no id to ask for, so the stored number is the result and no request
  // is sent.
  if (!docName) return docBillNo
  const query = { id: docName }
  // The two registers keep the number under different names, billNo in one and fileNo in the
  // other.
  return isInRegister(docBigCategory)
    ? need(await erpOaDocBaseInfoById<{ billNo: string }>(query)).billNo
    : need(await erpProjectArchiveFileById<{ fileNo: string }>(query)).fileNo
}

export default billDetail(archiveLookup, {
  earlierNodes: false,
  setup(bill) {
    // Starts with the stored number, so the row has a value while the request is under way.
    const fileNo = ref(bill.docBillNo)
    // The stored number will do when the register can't be read.
    readFileNo(bill).then(current => (fileNo.value = current), console.warn)
    return { fileNo }
  },
  // The row gets the ref itself, not its current value, so a number that arrives later isn't lost.
  sections: (bill, { fileNo }) => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.employeeId_dictText],
      ['申请部门', bill.departId_dictText],
      ['申请时间', bill.createTime],
      ['申请人所属团队', bill.teamId_dictText],
    ]),
    lines(
      '查阅信息',
      [
        ['档案大类', bill.docBigCategory_dictText],
        ['档案小类', bill.docSmallCategory_dictText],
        ['文件名称', fileNo],
        ['密级', bill.docClassification_dictText],
        ['存放位置', bill.docAddress],
        ['档案所属团队', bill.docTeamId_dictText],
        ['是否外带', bill.isOutside_dictText],
        ['借阅时间', bill.referenceTime],
        ['份数', bill.totalNumber],
        ['预计归还时间', bill.backTime],
        ['借阅事由', bill.referenceReason],
      ],
      { tab: false },
    ),
    attachments(bill.attachment),
  ],
})
