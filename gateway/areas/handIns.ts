/*
 * Keeps a record of each bill handed in to finance. `scanCode` turns a scanned kind and number
 * into the bill's id, proposer and amount, and `submitDocument` stores such data as a new record
 * unless the number already has one. The `scanned` map leads both the scan route and the sample
 * records to the right table and amount field.
 */
import dayjs from 'dayjs'
import { refuse, say } from '../answers'
import { area } from '../area'
import type { Samples } from '../samples'

const handIns = '/api/erp/finance/record/erpFinancePaymentAgainstDocumentsRecord'

/** Bills whose QR code names them, by the kind in the code; and where each keeps its amount. */
const scanned: Record<string, [string, string]> = {
  1: ['erpFinanceReimbursementBill', 'payAmount'],
  2: ['erpFinanceTravelReimbursementBill', 'currentPaymentAmount'],
  3: ['erpFinancePaymentSlip', 'payAmount'],
  4: ['erpFinanceProjectDepositBill', 'currentPaymentAmount'],
  5: ['erpFinanceLoanBill', 'amount'],
}

/**
 * A file, the text 'ERROR' and no receipt at all. The first two are both truthy, so `makeRecords`
 * counts either as paid.
 */
const receipts = ['upload/银行电子回单_1730000000061.pdf', 'ERROR', null]

function makeRecords(samples: Samples) {
  // Takes the last seven bills, or fewer if there are not so many, of kinds '3' and '4'.
  const bills = ['3', '4'].flatMap(billType =>
    samples.db
      .table(scanned[billType][0])
      .rows.slice(-7)
      .map(bill => ({ billType, bill })),
  )
  return samples.times(bills.length, 60).map((createTime, index) => {
    const { billType, bill } = bills[index]
    const paymentAmount = Number(bill[scanned[billType][1]])
    const instalment = paymentAmount / 2
    // Two slices vary the payments by index: 0 gets the file and 'ERROR', 1 gets 'ERROR' and null,
    // 2 gets none, 3 gets 'ERROR' alone, and then it repeats.
    const child = receipts
      .slice(index % 2, (index % 2) + 2)
      .slice(0, [2, 2, 0, 1][index % 4])
      .map(attachment => ({
        billNo: bill.billNo,
        paymentAmount: instalment,
        actualPaymentAmount: attachment ? instalment : 0,
        billSchedule: attachment ? '2' : '1',
        billPayType: '1',
        attachment,
      }))
    const actualPaymentAmount = child.reduce((sum, payment) => sum + payment.actualPaymentAmount, 0)
    // Each payment is half the bill. For 1000, record 1 has one half paid, so 500 is paid and 500
    // remains. Every record marked 'fail' is one without payments, and its `child` is null, not an
    // empty list.
    return {
      createTime,
      againstDocumentsTime: createTime,
      billNo: bill.billNo,
      billType,
      reimburser: bill.proposer,
      paymentAmount,
      actualPaymentAmount,
      remainingPaymentAmount: paymentAmount - actualPaymentAmount,
      recordStatus: index % 4 === 2 ? 'fail' : 'success',
      child: child.length ? child : null,
    }
  })
}

export default area({
  tables: {
    [handIns]: {
      verbs: { list: 'page' },
      title: 'billNo',
      coded: { billType: 'hand_in_bill_type' },
      rows: makeRecords,
    },
  },

  dictionaries: {
    hand_in_bill_type: ['费用报销申请', '差旅报销申请', '付款申请', '保证金申请', '借款申请'],
    hand_in_status: { success: '交单成功', fail: '已退单' },
    hand_in_schedule: ['付款中', '已付款'],
  },
  coded: { recordStatus: 'hand_in_status', billSchedule: 'hand_in_schedule', billPayType: 'payment_type' },

  menu: [
    {
      group: '财务管理',
      title: '交单记录',
      page: '/pages/finance/ErpFinancePaymentAgainstDocumentsRecordForm',
      icon: 'report',
    },
  ],

  routes: {
    [`POST ${handIns}/scanCode`]: ({ db, body }) => {
      // A missing body or an unknown kind finds no entry and is refused before any table is
      // opened.
      const [path, amount] = scanned[body?.billType] ?? refuse('不支持该类单据！')
      const bill = db.table(path).rows.find(row => row.billNo === body.billNo) ?? refuse('未找到该单据！')
      return { ...body, billId: bill.id, reimburser: bill.proposer, paymentAmount: bill[amount] }
    },
    [`POST ${handIns}/submitDocument`]: ({ db, body }) => {
      // Goes by `billNo` alone, whatever the status of the record found, so a number is handed in
      // once.
      if (db.table(handIns).rows.some(row => row.billNo === body.billNo)) return refuse('该单据已交单！')
      // The fields after the body override what was sent. Nothing is paid yet, so the remaining
      // amount starts as the full one.
      db.table(handIns).add({
        ...body,
        id: undefined,
        recordStatus: 'success',
        againstDocumentsTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
        actualPaymentAmount: 0,
        remainingPaymentAmount: body.paymentAmount,
      })
      return say('交单成功！')
    },
  },
})
