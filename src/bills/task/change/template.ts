/*
 * Exchanges the progress template on a task change. The template's settings go onto the bill, its
 * nodes become the steps, and the payment rows stay with their step links blanked. A caller that
 * wants former links back must assign those rows afterwards.
 */
import { assign, take } from '@/fields'
import type { ProgressTemplate } from '@/qx-components/pickers'
import type { TaskPaymentNodeRow, TaskProgressNodeRow } from '../taskDistribution'
import type { TaskChangeBill } from './taskChange'

const ofStep = ['taskNodeId', 'taskCompleteStatus']
const ofTemplate = [...ofStep, 'isRelatedTask', 'isRelatedTaskNode', 'isCollectionPayment']

/**
 * Copies the rows; for the code `taskNodeId` it blanks `taskProgress`, `taskNodeId` and
 * `taskNodeId_dictText`.
 */
function without(rows: readonly TaskPaymentNodeRow[], codes: string[], blank: '' | null): TaskPaymentNodeRow[] {
  const names = ['taskProgress', ...codes.flatMap(name => [name, `${name}_dictText`])]
  return rows.map(row => ({ ...row, ...Object.fromEntries(names.map(name => [name, blank])) }))
}

export const withoutSteps = (rows: readonly TaskPaymentNodeRow[]) => without(rows, ofStep, '')

/**
 * The milliseconds followed by 19 random digits, kept as text because a number would lose digits.
 */
const stepId = () => `${Date.now()}${Array.from({ length: 19 }, () => Math.floor(Math.random() * 10)).join('')}`

/** The template's steps replace the task's. The payments stay, and must be linked again. */
export function exchangeTemplate(
  bill: TaskChangeBill,
  template: Partial<ProgressTemplate>,
  steps: TaskProgressNodeRow[],
  { atNode = false } = {},
) {
  take(bill, template, ['templateName', 'confirmIncomeMethod', 'isAddChildNode'])
  assign(bill, {
    isTemplateCancel: '1',
    progressVoList: steps.map(({ templateNodeId, ...step }) => ({
      ...step,
      id: stepId(),
      ...(atNode && { templateNodeId }),
    })),
    progressNodeVoList: without(bill.progressNodeVoList, ofTemplate, atNode ? null : ''),
  })
}
