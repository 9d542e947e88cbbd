/*
 * Describes how a payment of the plan is listed, edited and viewed, together with the tasks linked
 * to it. In the form, `planRow` supplies the fields, `checkPayment` judges what was entered, and
 * `onChange` then settles names, missing values and the order of the whole plan. `showPayment`
 * offers the same task list for reading alone.
 */
import { isByUnit } from '@/bills/shared/pricing'
import { TEAMS } from '@/bills/shared/tableDicts'
import { assign, fields, section } from '@/fields'
import { coded, type Line } from '@/frames/detail'
import { askFields, clientRowId, rowList, type RowKind } from '@/frames/form'
import { projectTasks, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { dictItems } from '@/utils/dictionaries'
import { paymentLines } from '../lines'
import { amountField, dueFields, NewPayment, settledNote } from '../paymentRow'
import type { Payment, TaskLink } from '../rows'
import { taskNamesOf } from '../terms'
import { checkPayment } from './checks'
import { floorOf, isBond, isGenerated, isProgress, isRetention, shareAmongTasks } from './figures'
import { numberProgress, sortPlan } from './plan'
import type { Receivable } from './receivable'

/**
 * What a link added by hand starts with. The team, its name and the description follow when a task
 * is picked.
 */
class NewLink implements TaskLink {
  taskId = ''
  productTeam = ''
  paymentRate = ''
  paymentMoney = ''
  taskDesc = ''
}

/**
 * Once the payment is generated its links are fixed: none can be added or removed, and the picked
 * task can't be exchanged.
 */
const linkRow = (bill: Receivable, payment: Payment): RowKind<TaskLink> => ({
  record: NewLink,
  name: '任务',
  can: { add: !isGenerated(payment), remove: !isGenerated(payment) },
  lines: link => [
    ['生产团队', coded(link.productTeam, TEAMS)],
    ['业务名称', link.categoryName],
    ['任务说明', link.taskDesc],
  ],
  fields: link => [
    fields(link).pick('taskId', '业务名称', projectTasks, {
      required: true,
      readonly: isGenerated(payment),
      query: { projectId: bill.xmmc ?? '', distributionType: '!cancel', isRequest: !!bill.xmmc },
      // The team's field is read-only and gets its value here, so team and task can't drift apart.
      // Picking another task replaces the description as well.
      onPick: task =>
        assign(link, {
          productTeam: task.productTeam,
          productTeamName: task.productTeam_dictText,
          categoryName: task.categoryName,
          taskDesc: task.taskDescription,
        }),
    }),
    fields(link).pick('productTeam', '生产团队', teams, { required: true, readonly: true, query: { tdlx: 2 } }),
    fields(link).shown('taskDesc', '任务说明'),
  ],
  onChange: (_links, { saved }) => saved.forEach(link => assign(link, { projectId: bill.xmmc, planId: payment.id })),
})

const linksOf = (bill: Receivable, payment: Payment) =>
  section('关联任务', [rowList(payment, 'planTaskList', linkRow(bill, payment))])

function kindField(bill: Receivable, payment: Payment) {
  const f = fields(payment)
  // These kinds can't be chosen or changed by hand, so the field is read-only and uses a different
  // dictionary from the one that offers kinds to pick.
  if (is(payment.contractPaymentType, 'quality', 'bail', 'settlement'))
    return f.dict('contractPaymentType', '款项类型', 'contract_payment_type', { readonly: true })
  return f.dict('contractPaymentType', '款项类型', 'org_payment_type', {
    required: true,
    onPick({ value, text }) {
      // The payment itself is left out of the count, so picking its own kind again doesn't raise
      // the number. With two others of that kind, the name ends in 3.
      const { length } = bill.planList.filter(other => other.id !== payment.id && is(other.contractPaymentType, value))
      assign(payment, { contractPaymentType_dictText: text, kxmc: `${text}${length + 1}` })
    },
  })
}

function floorNote(bill: Receivable, payment: Payment) {
  if (!is(bill.htlx, 1)) return settledNote(bill, payment)
  // The floor is the larger figure and not the sum: 300 received and 500 invoiced give 500, which
  // `amountField` also gets as its `min`. With nothing received or invoiced there is no note.
  const [received, invoiced, floor] = [payment.collectMoney || 0, payment.invoicePaidAmount || 0, floorOf(payment)]
  return floor > 0 && `当前款项已收${received}元，已开票${invoiced}元, 金额调整不可低于${floor}元`
}

export const planLines = (payment: Payment): Line[] => [
  ['款项类型', payment.contractPaymentType_dictText],
  ...paymentLines(payment),
  ['款项关联任务', taskNamesOf(payment)],
  ['应收状态', payment.collectMoneyStatus],
]

/** A plan that isn't open can be viewed. */
export const planRow = (bill: Receivable, isOpen: boolean): RowKind<Payment> => ({
  record: NewPayment,
  name: '款项',
  lines: planLines,
  can: {
    add: isOpen && !isByUnit(bill),
    // The bond's amount is filled in from what was read for the project, so the row is closed to
    // editing even in an open plan.
    edit: payment => isOpen && !isBond(payment),
    // Narrower than editing: the retention and a payment with a `finalId` can be changed but not
    // removed.
    remove: payment => isOpen && !payment.finalId && !isBond(payment) && !isRetention(payment),
    view: !isOpen,
  },
  fields: payment => [
    kindField(bill, payment),
    amountField(payment, {
      min: floorOf(payment),
      warning: floorNote(bill, payment),
      // The links' money depends on the amount, so it is worked out again after the amount has
      // been entered.
      onLeft: () => shareAmongTasks(payment),
    }),
    ...dueFields(payment, { readonly: isGenerated(payment) }),
    linksOf(bill, payment),
  ],
  check: checkPayment,
  onChange(plan, { saved: [payment], before, removed }) {
    // Renumbering comes before the return below, because a removal may leave no saved payment and
    // still open a gap in the numbers. A newly added payment keeps the name that `kindField` gave
    // it.
    if (before || (removed && isProgress(removed))) numberProgress(plan)
    if (!payment) return
    // From here on values are filled in only where they are missing, so a stored payment keeps its
    // id, its links and its status.
    payment.id ??= clientRowId()
    payment.planTaskList ??= []
    payment.collectMoneyStatus ||= '未生成'
    payment.taskId_dictText = taskNamesOf(payment)
    // Resolves to a function instead of sorting at once, so the plan is reordered only when the
    // caller runs it, after the dictionary has arrived.
    return dictItems('org_payment_type').then(kinds => () => sortPlan(plan, kinds))
  },
})

/** For approvers: a payment with its tasks. */
export const showPayment = (bill: Receivable, shown: Payment) =>
  askFields<Payment>(
    { ...shown },
    {
      title: shown.kxmc || '款项',
      save: false,
      rules: { editable: () => [] },
      // The kind is shown as text here, and the amount gets no `min`, since nothing in this view
      // can be edited or saved.
      fields: payment => [
        fields(payment).computed('款项类型', payment.contractPaymentType_dictText),
        amountField(payment, { warning: settledNote(bill, payment) }),
        ...dueFields(payment),
        linksOf(bill, payment),
      ],
    },
  )
