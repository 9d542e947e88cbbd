import { isLoanAmount, isPlainAmount } from '@/bills/shared/amounts'
import { is, type Code } from '@/utils/codes'
import { big, minus, money, type Amount } from '@/utils/money'
import type { Deposit } from './deposit'

interface Category {
  /** What is chosen first; the other follows from it. */
  first?: 'tender' | 'project'
  /** An earlier tender deposit may count towards it. */
  converts?: boolean
  /** It has a letter of guarantee. */
  hasLetter?: boolean
  mayBeZero?: boolean
}

const categories: Record<Code, Category> = {
  1: { first: 'tender' },
  2: { first: 'project', converts: true },
  3: { first: 'tender', hasLetter: true, mayBeZero: true },
  4: { first: 'project', hasLetter: true, mayBeZero: true },
  5: { first: 'project', hasLetter: true, mayBeZero: true },
}

type Choices = Partial<Pick<Deposit, 'feeCategory' | 'isRelDeposit' | 'remittanceMode'>>

/** What a deposit's choices make of its form, its node page and its detail. */
export function shapeOf({ feeCategory, isRelDeposit, remittanceMode }: Choices) {
  const category: Category = feeCategory ? (categories[feeCategory] ?? { mayBeZero: true }) : {}
  const { first, converts, hasLetter, mayBeZero } = category
  return {
    isTenderFirst: first === 'tender',
    isProjectFirst: first === 'project',
    needsTender: first !== 'project',
    converts: !!converts,
    hasEarlierDeposit: !!converts && is(isRelDeposit, 1),
    hasLetter: !!hasLetter,
    hasBankData: is(remittanceMode, 2),
    isAmount: mayBeZero ? isPlainAmount : isLoanAmount,
  }
}

/** What is paid now: the deposit, less an earlier one that counts towards it. */
export function currentPayment(deposit: Amount, earlier: Amount): Amount {
  if (big(deposit).eq(0)) return 0
  if (big(earlier).eq(0)) return deposit
  const rest = money(minus(deposit, earlier))
  return big(rest).gt(0) ? rest : 0
}
