/*
 * Defines the three roles that complete a distribution bill in turn-specific forms, each as plain
 * data with a check. The role page reads these objects to open fields, set stars, show members'
 * money and decide on sending payments. The predicates on the task type are shared between that
 * page and the checks here, so a field that is hidden for a type is not demanded either.
 */
import type { Path } from '@/frames/form'
import type { Line } from '@/frames/detail'
import { boundNumber } from '@/qx-components/number/numbers'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import type { Distribution, Member } from './taskDistribution'

/** Somebody who has a page of their own in the bill's process. */
export interface Role {
  /**
   * A field that is open here but may stay empty should also be named in `optional`, as
   * `productionHead` does with the project leader.
   */
  editable: Path<Distribution>[]
  /** What it may leave empty although it is open, and so without a star. */
  optional?: Path<Distribution>[]
  /**
   * Gives the text of the first refusal, or false when the bill may go on.
   */
  check: (bill: Distribution) => string | false
  /** What a member's card says of the money. */
  shareLines: (row: Member) => Line[]
  /**
   * When it is unset, the payment list is left undefined in what is sent.
   */
  sendsPayments?: boolean
}

/**
 * The predicates need nothing but the task type, so they take any object that has one.
 */
type Typed = Pick<Distribution, 'taskType'>

/**
 * Type 1 needs both an engineer and ratings, type 4 just ratings, type 2 an accounting method.
 * `is` takes several codes and matches any of them.
 */
export const needsEngineer = (bill: Typed) => is(bill.taskType, 1)
export const isRated = (bill: Typed) => is(bill.taskType, 1, 4)
export const isAccounted = (bill: Typed) => is(bill.taskType, 2)

/** What a coefficient's field holds once it has been left. */
export const coefficientOf = (typed: string) => boundNumber(typed, { digit: 1, min: 0, max: 99999 }) || '0.0'

const percentOf = (row: Member) => (isEmpty(row.contractRate) ? '' : `${row.contractRate}%`)

/**
 * Asked in the order of the fields on the page, so the first gap from the top is the one reported.
 */
const checkRatings = (bill: Distribution) =>
  (!bill.approvalLevel && '请选择审批级别') ||
  (isEmpty(bill.approvalCoefficient) && '请填写审批系数') ||
  (!bill.industryCategory && '请选择行业类别') ||
  (isEmpty(bill.industryCoefficient) && '请填写行业系数') ||
  (!bill.complexity && '请选择复杂程度') ||
  (isEmpty(bill.complexCoefficient) && '请填写复杂系数')

export const productionHead: Role = {
  editable: [
    'taskType',
    'executeDepart',
    'minister',
    'projectLeading',
    'approvalLevel',
    'approvalCoefficient',
    'industryCategory',
    'industryCoefficient',
    'complexity',
    'complexCoefficient',
    'expenseAccountingMethod',
  ],
  optional: ['projectLeading'],
  // The project leader is open but not asked for, in line with `optional`. Ratings and accounting
  // method are demanded just for the types that show them; for others the chain ends in false.
  check: bill =>
    (!bill.taskType && '请选择任务类型') ||
    (!bill.executeDepart && '请选择实施部门') ||
    (!bill.minister && '请选择部门负责人') ||
    (isRated(bill) && checkRatings(bill)) ||
    (isAccounted(bill) && !bill.expenseAccountingMethod && '请选择费用核算方式'),
  // The share of the contract is written with its sign, so 25 reads '25%', and an empty rate stays
  // empty.
  shareLines: row => [
    ['分配合同额(元)', row.contractAmount],
    ['委托生产费用(元)', row.cutContractAmount],
    ['合同额占比', percentOf(row)],
  ],
}

export const departmentHead: Role = {
  editable: ['projectLeading'],
  // Here the project leader is the one thing to fill in, so it is both starred and required.
  check: bill => !bill.projectLeading && '请选择项目负责人',
  shareLines: row => [
    ['分配合同额', row.contractAmount],
    ['合同额占比', percentOf(row)],
  ],
}

export const projectOfficer: Role = {
  editable: ['approvalEngineer', 'expenseAccountingMethod'],
  // For a task type other than 1 this is false at once, since the engineer's field isn't on the
  // page.
  check: bill => needsEngineer(bill) && !bill.approvalEngineer && '请选择审核工程师',
  shareLines: row => [
    ['分配合同额(元)', row.contractAmount],
    ['合同额占比(%)', row.contractRate],
  ],
  sendsPayments: true,
}
