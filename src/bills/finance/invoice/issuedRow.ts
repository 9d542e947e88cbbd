/*
 * Describes how an application's issued invoices are edited as rows: a new row starts with the
 * application's id, its reading lines are built together with its attachments, and
 * checkIssuedInvoice judges what was filled in.
 */
import { MOST } from '@/bills/shared/amounts'
import { fields } from '@/fields'
import { files } from '@/frames/detail'
import type { RowKind } from '@/frames/form'
import { IssuedInvoice, type InvoiceApplication } from './invoice'
import { issuedLines } from './invoiceLines'
import { checkIssuedInvoice } from './rules'

/**
 * Shared by the six fields that checkIssuedInvoice refuses to find empty. The remark has neither
 * star nor check, so the two files have to change together.
 */
const starred = true

/** The invoices that the clerk has issued for an application. */
export const issuedRow = (bill: InvoiceApplication): RowKind<IssuedInvoice> => ({
  record: IssuedInvoice,
  name: '开票信息',
  words: { save: '确定', remove: { title: '确定删除', content: '确定删除此信息？' } },
  add: () => ({ billId: bill.id }),
  lines: record => issuedLines(record, files(record.attachments)),
  fields(record) {
    const f = fields(record)
    return [
      f.text('invoiceNo', '发票号码', { starred }),
      f.datetime('createTime', '开票日期', { starred }),
      f.dict('invoiceCategory', '发票类型', 'invoice_type', { starred }),
      f.dict('taxRate', '税率', 'contract_rate_type', { starred }),
      f.money('invoiceAmount', '开票金额(元)', { starred, isMinus: false, min: -MOST, max: MOST }),
      f.area('remark', '备注'),
      f.files('attachments', '发票附件', { starred }),
    ]
  },
  check: checkIssuedInvoice,
})
