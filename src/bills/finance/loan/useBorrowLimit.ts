import { computed, shallowRef } from 'vue'
import { need, request } from '@/api/request'
import { tellRefusal } from '@/frames/tasks'
import { modal } from '@/platform'
import { getUserInfo } from '@/store'
import { patiently } from '@/utils/patiently'
import { loan, type Loan } from './loan'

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

/** How much the applicant of a loan may borrow. */
export function useBorrowLimit(bill: Loan) {
  const limit = shallowRef<BorrowLimitInfo>()

  async function read() {
    const { proposer, amount } = bill
    limit.value = need(
      await request.get<BorrowLimitInfo>(`${loan.url}/gainBorrowMoney`, { proposer, amount: amount || 0 }),
    )
  }
  read().catch(tellRefusal)

  return {
    limitText: computed(() => {
      if (!limit.value) return
      const { borrowMoney, freezeAmount } = limit.value
      return `可借款金额：${borrowMoney} 元， 冻结金额：${freezeAmount} 元（冻结金额 = 未提交借款单借款金额 + 处理中借款单借款金额）`
    }),
    /** Tells the user when the amount is beyond the limit. */
    async isWithinLimit(): Promise<boolean> {
      if (!limit.value) await patiently(read())
      const { borrowMoney, canBorrow, freezeAmount, num, outstandingAmount } = limit.value!
      if (Number(bill.amount) <= Number(borrowMoney)) return true
      const content = `${getUserInfo().realname}！你有${num}笔借款未结清，合计未还金额${outstandingAmount}元，以及冻结金额${freezeAmount}元。根据公司财务管理要求，借款未还金额累计不能超过${canBorrow}元，请及时还清借款。`
      await modal({ title: '提示', content, showCancel: false })
      return false
    },
  }
}
