import { areThere, isPlain } from '@/bills/shared/amounts'
import { hasTwice } from '@/bills/shared/checks'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { big, minus, money, sum, type Amount } from '@/utils/money'
import type { CollectMoney, CollectMoneyItemRow } from './collectMoney'

type Row = Partial<CollectMoneyItemRow>

const isNumber = (amount: Amount) => !!String(amount ?? '').trim() && Number.isFinite(Number(amount))

/** What stays open on a payment item after this claim; it may be negative. As before while a figure is missing. */
export function unreturnedOf(row: Row): Amount {
  const covered = [row.collectedMoney, row.totalDeductMoney, row.amount, row.deductMoney]
  if (!areThere(row.receivables, ...covered)) return row.unreturnedMoney
  const rest = money(minus(row.receivables, ...covered))
  return big(rest).eq(0) ? 0 : rest
}

export const checkClaimRow = (row: Row) =>
  (!row.projectId && '请选择项目名称') ||
  (!row.contractNo && '请选择项目合同') ||
  (!row.contractMoneyItemId && '请选择合同款项') ||
  (!isNumber(row.amount) && '请输入本次收款') ||
  (!isNumber(row.deductMoney) && '请输入本次扣款')

export const checkInterest = isPlain('请输入正确的利息金额！')

type Claim = Partial<Pick<CollectMoney, 'isDeposit' | 'depositBillId' | 'interestAmount' | 'remittanceAmount'>> & {
  itemList: Row[]
}

/** Whether all the money has been assigned. Only a bill that came with a single row is searched for incomplete ones. */
export function checkClaim(bill: Claim, { cameWithOneRow }: { cameWithOneRow: boolean }) {
  const { itemList: rows, interestAmount } = bill
  if (is(bill.isDeposit, 1))
    return (
      (!bill.depositBillId && '请选择关联保证金申请单！') ||
      (isEmpty(interestAmount) && '请输入利息金额！') ||
      checkInterest(interestAmount)
    )
  return (
    (!rows.length && '请填写认领信息表格！') ||
    (cameWithOneRow && rows.some(row => !row.contractMoneyItemId) && '请完善认领信息中的数据！') ||
    (hasTwice(rows, 'contractMoneyItemId') && '请确保认领信息中不存在相同的合同款项！') ||
    (!big(bill.remittanceAmount).eq(money(sum(rows, 'amount'))) && '汇款金额不等于收款金额总和！')
  )
}
