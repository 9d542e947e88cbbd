import { computed } from 'vue'
import { erpFinanceLoanBillApi as api } from '@/api'
import { need } from '@/api/request'
import { TOLD } from '@/fields'
import { lookUp } from '@/frames/form'
import { modal } from '@/platform'
import { getUserInfo } from '@/store'
import type { Loan } from './loan'

interface BorrowLimitInfo {
  /** What the applicant may still borrow. */
  borrowMoney: number
  /** The most that may be open at a time. */
  canBorrow: number
  /** Asked for and not paid out yet. */
  freezeAmount: number
  /** The open loans and their sum. */
  num: number
  outstandingAmount: number
}

const nothingToBorrow: BorrowLimitInfo = { borrowMoney: 0, canBorrow: 0, freezeAmount: 0, num: 0, outstandingAmount: 0 }

/** A figure that the server leaves null is 0. */
async function readLimit(query: { proposer: string; amount: string | number }) {
  const found = need(await api.gainBorrowMoney<BorrowLimitInfo | null>(query))
  const figures = Object.entries({ ...nothingToBorrow, ...found }).map(([name, figure]) => [name, figure ?? 0])
  return Object.fromEntries(figures) as BorrowLimitInfo
}

/** How much the applicant of a loan may borrow. It is asked once: typing an amount changes nothing in it. */
export function useBorrowLimit(bill: Loan) {
  const amount = bill.amount || 0
  const limit = lookUp(
    () => bill.proposer,
    proposer => readLimit({ proposer, amount }),
  )

  return {
    limitText: computed(() => {
      // The text takes its lines before the figures are there.
      const { borrowMoney, freezeAmount } = limit.value ?? { borrowMoney: '……', freezeAmount: '……' }
      return `可借款金额：${borrowMoney} 元， 冻结金额：${freezeAmount} 元（冻结金额 = 未提交借款单借款金额 + 处理中借款单借款金额）`
    }),
    async checkLimit() {
      const { borrowMoney, canBorrow, freezeAmount, num, outstandingAmount } = limit.value ?? nothingToBorrow
      if (Number(bill.amount) <= Number(borrowMoney)) return
      const content = `${getUserInfo().realname}！你有${num}笔借款未结清，合计未还金额${outstandingAmount}元，以及冻结金额${freezeAmount}元。根据公司财务管理要求，借款未还金额累计不能超过${canBorrow}元，请及时还清借款。`
      await modal({ title: '提示', content, showCancel: false })
      return TOLD
    },
  }
}
