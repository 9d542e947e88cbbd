/*
 * Adds a supplier in one go, with its company data, bank account and contacts on a single form.
 * Before sending, objection looks for a reason to refuse; the action then sends the record, leaves
 * the page and shows the server's message. The name last sent is kept in sent, which the check and
 * the action share.
 */
import { erpPurchaseSupplierApi } from '@/api/registers'
import { said } from '@/api/request'
import { bankFields, contactFields } from '@/bills/registers/parts'
import { SupplierContactRow } from '@/bills/registers/supplier'
import { creditCodeIsTaken, nameIsTaken } from '@/bills/registers/uniqueness'
import { isTelephone } from '@/bills/shared/telephone'
import { fields, section } from '@/fields'
import { head, plainForm, rowList, useLeave, type RowKind } from '@/frames/form'
import { toast } from '@/platform'
import { getUserInfo } from '@/store'
import { patiently, writing } from '@/utils/patiently'

/**
 * A new record starts with the current user's name and department as text, read when the record is
 * made.
 */
class InformalSupplier {
  commercialType = '2'
  proposer = ''
  proposerText = getUserInfo().realname
  proposerDeptId = ''
  proposerDeptIdText = getUserInfo().orgCodeTxt
  proposerDeptText = ''
  createTime = ''
  enterpriseName = ''
  enterpriseCreditCode = ''
  enterpriseAddress = ''
  bankAccountName = ''
  cnapsCode = ''
  bankName = ''
  bankAccountNo = ''
  mainBussiness = ''
  detailList: SupplierContactRow[] = []
}

const contactRow: RowKind<SupplierContactRow> = {
  record: SupplierContactRow,
  name: '联系人',
  // The telephone check is passed in here, so a wrong number is refused in the row editor.
  fields: row => contactFields(row, { check: isTelephone('请输入正确的联系电话!') }),
  words: { editor: '联系人信息' },
}

/**
 * Resolves to the first objection found, in the order name, credit code, contacts, or to a falsy
 * value. A later test doesn't run once an earlier one objects.
 */
async function objection(supplier: InformalSupplier, sentName: string) {
  const { enterpriseName, enterpriseCreditCode, commercialType, detailList } = supplier
  // The record isn't stored yet, so it has no id to send and no earlier name to compare with.
  const taken = await nameIsTaken({ enterpriseName, commercialType, id: '' })
  // Most likely it was taken by this form, whose answer got lost: another name would bring a second supplier.
  if (taken && enterpriseName === sentName) return '该供应商已在系统中，请返回后直接选择！'
  return (
    taken ||
    (await creditCodeIsTaken({ enterpriseCreditCode, commercialType })) ||
    (!detailList.length && '请添加联系人信息！')
  )
}

export default plainForm({
  record: InformalSupplier,
  // An object rather than a bare string, because the action must change the very value that the
  // check reads later.
  setup: () => ({ leave: useLeave(), sent: { name: '' } }),
  sections(supplier) {
    const f = fields(supplier)
    return [
      section('', [head(supplier)]),
      section('往来单位信息', [
        f.text('enterpriseName', '企业名称', { required: true }),
        f.text('enterpriseCreditCode', '企业信用代码', { required: true }),
        f.text('enterpriseAddress', '企业地址', { required: true, maxlength: 100 }),
        f.text('bankAccountName', '收款账户名称', { required: true }),
        ...bankFields(supplier, { required: true }),
        f.text('bankAccountNo', '银行账号', { required: true, maxlength: 32 }),
        f.area('mainBussiness', '合作业务', { required: true }),
      ]),
      section('联系人信息', [rowList(supplier, 'detailList', contactRow)]),
    ]
  },
  check: (supplier, { sent }) => patiently(objection(supplier, sent.name)),
  actions: (supplier, { leave, sent }) => [
    {
      text: '提交',
      async run() {
        // Stored before the request, so the name is known even if the answer never arrives. Send
        // 'A', lose the answer and submit again: the name is taken, equals sent.name, and the user
        // is told to pick the supplier.
        sent.name = supplier.enterpriseName
        // A failure throws here, so the form stays open with its data and no success message
        // appears.
        const message = await writing(said(erpPurchaseSupplierApi.addSupplier(supplier)), '加载中...')
        leave()
        // Waits half a second after leaving, so the message doesn't coincide with the page change.
        setTimeout(() => toast(message), 500)
      },
    },
  ],
})
