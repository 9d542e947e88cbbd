/*
 * Lets the finance node of an invoice application record the invoices it issues. The lists are
 * read first, prepare marks the records already there, and sections shows the application mostly
 * as fixed fields around the tax rates and the issued invoices, which can be edited. On submit,
 * checkIssuing is the check, and save sends the issued invoices before it stores the bill.
 */
import { addInvoiceHandleRecordList, erpFinanceInvoiceHandleRecordList, queryByIdInvoiceChildren } from '@/api'
import { need } from '@/api/request'
import { invoice } from '@/bills/finance/invoice/invoice'
import { expenseLines, VOIDING_HINT } from '@/bills/finance/invoice/invoiceLines'
import { issuedRow } from '@/bills/finance/invoice/issuedRow'
import { rateRow } from '@/bills/finance/invoice/rateRow'
import { checkIssuing } from '@/bills/finance/invoice/rules'
import { fields, section } from '@/fields'
import { head, nodeEdit, rowList } from '@/frames/form'
import { is } from '@/utils/codes'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'
import { writing } from '@/utils/patiently'

/**
 * The spread keeps the shared readers, and the two entries after it replace their namesakes; the
 * tax rates are still read the way invoice defines it.
 */
const lists: typeof invoice.lists = {
  ...invoice.lists,
  invoiceExpensesDetails: billId => queryByIdInvoiceChildren({ ...NEWEST_FIRST, ...ALL_ROWS, billId }),
  // The explicit pageNo and pageSize follow the spread, so NEWEST_FIRST can't override them, and
  // billId comes last.
  issuedInvoices: billId => erpFinanceInvoiceHandleRecordList({ ...NEWEST_FIRST, pageNo: 1, pageSize: -1, billId }),
}

export default nodeEdit(
  { ...invoice, lists },
  {
    // Marks the records that were loaded, which sets them apart from rows added afterwards. It has
    // to run before the rows are built, and issuedInvoices must be an array by then, even if
    // empty, as forEach would throw on undefined.
    prepare: bill => bill.issuedInvoices.forEach(record => (record.infoDisabled = true)),
    sections(bill) {
      const f = fields(bill)
      // Built ahead of the return just to keep the section list short. The list isn't in editable
      // below, unlike the tax rates and the issued invoices.
      const expenses = rowList(bill, 'invoiceExpensesDetails', {
        name: '发票信息',
        // showsInvoiced is switched off here, whereas the detail page calls expenseLines with the
        // row alone and gets its default.
        lines: row => expenseLines(row, { showsInvoiced: false }),
      })
      // rateRow and issuedRow get the whole bill, not a row, so the settings they return can
      // depend on its other fields. The seller is a computed line under a condition, and the entry
      // is false when that condition fails.
      return [
        section('基础信息', [
          head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
          is(bill.lx, 2) && f.computed('销售方单位', bill.caId_dictText),
          f.shown('teamId', '经营团队'),
          f.shown('invoiceApplicant', '开票人'),
          f.shown('invoiceCategory', '开票类型'),
          f.radio('isCrossMonthInvalid', '是否作废', 'YES_OR_NO'),
          f.shown('invoiceTotalAmount', '总开票金额(元)'),
          f.computed('关联已开票申请单', bill.relBillId_dictText),
        ]),
        section('发票信息', [expenses], VOIDING_HINT),
        section('税率信息', [rowList(bill, 'invoiceTaxRateDetails', rateRow(bill))]),
        section('', [
          f.shown('buyerUnit', '业主单位'),
          f.shown('taxpayerIdNo', '纳税人识别号', { hint: '如果没有税号请填写无' }),
          f.shown('companyAddress', '单位地址'),
          f.shown('companyTel', '单位电话'),
          f.shown('bankName', '开户行'),
          f.shown('bankAccountNo', '银行账号'),
          f.shown('invoiceRemark', '发票备注'),
          f.shown('postscript', '附言'),
        ]),
        section('开票信息', [rowList(bill, 'issuedInvoices', issuedRow(bill))]),
        section('附件信息', [f.files('attachments')]),
      ]
    },
    editable: ['invoiceTaxRateDetails', 'issuedInvoices'],
    check: checkIssuing,
    // The list that is sent replaces the stored one, so a second attempt adds nothing twice.
    async save(bill, store) {
      // The issued invoices go first, and store runs only if neither the write nor need throws, so
      // a failed write leaves the bill unstored at this node. If store itself fails, the records
      // have already been sent and the next attempt sends the list again. The ! is a mere
      // compile-time assertion: the bill must have been loaded with an id.
      need(await writing(addInvoiceHandleRecordList(bill.id!, bill.issuedInvoices)))
      await store()
    },
    detail: '/pages/synergy/invoiceApplicationBill',
  },
)
