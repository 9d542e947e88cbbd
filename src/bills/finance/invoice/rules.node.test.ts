/*
 * Pins down the amount bounds, the formats and the order of objections in the invoice rules. The
 * tables pass plain partial rows, mixing numbers, strings, '' and null, because the rules have to
 * treat these forms alike in some places and apart in others.
 */
import { expect, test } from 'vitest'
import { MOST } from '@/bills/shared/amounts'
import {
  checkIssuedInvoice,
  checkIssuing,
  expenseBounds,
  isBuyerTelephone,
  isInvoiceAmount,
  rateBounds,
  withinCap,
} from './rules'

// An invoiced amount of '' still leaves the item's 10000 as the cap, whereas null lifts it to
// MOST. An unanswered voiding (null) is bounded like a voiding one.
test.each([
  ['0', 10000, 4000, 0, 6000],
  [0, '0.30', 0.1, 0, 0.2],
  ['0', 10000, '', 0, 10000],
  ['0', 10000, null, 0, MOST],
  ['0', '', 4000, 0, MOST],
  ['0', 0, undefined, 0, 0],
  ['1', 10000, 4000, -MOST, 0],
  [null, 10000, 4000, -MOST, 0],
])('voiding %j, an item of %j with %j invoiced takes %j to %j', (isCancel, itemMoney, onInvoiceAmount, min, max) => {
  expect(expenseBounds({ itemMoney, onInvoiceAmount }, isCancel)).toEqual({ min, max })
})

// 12000 invoiced on 10000 gives a maximum of -2000, but the minimum of 0 wins, so '5.00' becomes
// '0.00' and not a negative amount.
test.each([
  ['0', '7000.00', 4000, '6000.00'],
  ['0', '', 4000, ''],
  ['0', '5.00', 12000, '0.00'],
  ['1', '500.00', 4000, '0.00'],
  ['1', '-500.00', 4000, '-500.00'],
])(
  'voiding %j, %j on an item of 10000 with %j invoiced becomes %j',
  (isCancel, invoiceAmount, onInvoiceAmount, left) => {
    expect(withinCap({ itemMoney: 10000, onInvoiceAmount, invoiceAmount }, isCancel)).toBe(left)
  },
)

// Unlike an item of 0, which allows nothing, a rate with 0 due counts as unknown and is left open
// up to MOST.
test.each([
  ['0', 5000, 2000, 0, 3000],
  ['0', 500, 500, 0, 0],
  ['0', 0, 0, 0, MOST],
  ['0', 5000, null, 0, MOST],
  ['1', 5000, 2000, -5000, 0],
  ['1', null, 0, -MOST, 0],
])('voiding %j, a rate of %j with %j invoiced takes %j to %j', (isCancel, due, onInvoiceAmount, min, max) => {
  expect(rateBounds({ shouldInvoiceAmount: due, onInvoiceAmount }, isCancel)).toEqual({ min, max })
})

test('amounts and telephone numbers', () => {
  // '12.5' fails for its single decimal, '05' for its leading zero, and '0' and '-0.00' for being
  // zero.
  expect(['5', '-0.50', '12.5', '05', '0', '-0.00'].filter(isInvoiceAmount)).toEqual(['5', '-0.50'])
  const numbers = ['13812345678', '021-12345678', '1381234567', '12812345678', '15412345678', '13812345678a']
  expect(numbers.filter(isBuyerTelephone)).toEqual(numbers.slice(0, 2))
})

// The first case breaks all three rules and the second breaks two, which fixes the order of the
// messages. In the last, 0.10 and 0.20 have to equal 0.3 exactly, and the null adds nothing.
test.each([
  [0, 'a,a', '100.00', [], '必须填写至少一条开票信息!'],
  [1, 'a,a', '100.00', [], '同一个款项不能重复开票!'],
  [1, 'a,b', '100.00', ['60.00', '39.99'], '税率信息的本次开票金额总和必须等于总开票金额!'],
  [1, 'a', '100.00', [], '税率信息的本次开票金额总和必须等于总开票金额!'],
  [1, 'a', 0.3, ['0.10', '0.20', null], false],
])('%j issued on items %s, %j against rates of %j', (issued, items, invoiceTotalAmount, rates, verdict) => {
  const bill = {
    issuedInvoices: Array.from({ length: issued }, () => ({})),
    invoiceTotalAmount,
    invoiceExpensesDetails: items.split(',').map(contractFund => ({ contractFund })),
    invoiceTaxRateDetails: rates.map(invoiceAmount => ({ invoiceAmount })),
  }
  expect(checkIssuing(bill)).toBe(verdict)
})

test('an issued invoice asks for one thing after the other, and 0 is an answer', () => {
  const steps = [
    {},
    { invoiceNo: '1' },
    { createTime: 't' },
    { invoiceCategory: 0 },
    { taxRate: 0 },
    { invoiceAmount: 0 },
  ]
  // One record grows through all steps, so each step answers the objection before it and brings up
  // the next.
  const record = {}
  expect([...steps, { attachments: 'a.pdf' }].map(step => checkIssuedInvoice(Object.assign(record, step)))).toEqual([
    '请输入发票号码',
    '请选择开票日期',
    '请选择发票类型',
    '请选择税率',
    '请输入开票金额',
    '请上传发票附件',
    false,
  ])
})
