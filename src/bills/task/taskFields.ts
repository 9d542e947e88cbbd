import { h } from 'vue'
import { shownBy, type BusinessCategoryInfo } from '@/bills/shared/category'
import { fields, type FieldOptions } from '@/fields'
import type { Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { personsPopup } from '@/qx-components/pickers'
import FixedLines from './FixedLines.vue'
import { projectLines } from './lines'
import type { Distribution, TaskBill } from './taskDistribution'

/** Lines among a form's fields. */
export const fixed = (lines: readonly Line[]) => h(FixedLines, { groups: [lines] })

/** The lines of several rows, all under one title that unfolds them. */
export const folded = (title: string, groups: readonly (readonly Line[])[]) => h(FixedLines, { title, groups })

/** Rows that are only shown, each under a title of its own. */
export const foldedRows = <Row>(
  rows: readonly Row[],
  titleOf: (row: Row) => string | null | undefined,
  linesOf: (row: Row) => Line[],
  none = '暂无数据',
) =>
  rows.length
    ? rows.map(row => h(FixedLines, { title: titleOf(row) ?? undefined, groups: [linesOf(row)] }))
    : [h(FixedLines, { groups: [] }, () => none)]

/** The project as the task's leaders see it at their nodes. */
export const fixedProject = (bill: Shown<TaskBill>) =>
  fixed([['项目名称', bill.projectName], ['项目档案编号', bill.finalNo], ...projectLines(bill, { onForm: true })])

/** The fields that a business category switches on. All take `options`, but for the two that `own` names. */
export function categoryFields(
  bill: Distribution,
  category?: BusinessCategoryInfo | null,
  options: FieldOptions = {},
  { report = options, accounting = options }: { report?: FieldOptions; accounting?: FieldOptions } = {},
) {
  const f = fields(bill)
  const shows = shownBy(category)
  const officers = { empUserType: 'full_research', signCompany: bill.signUnit }
  return [
    shows.officers && f.pick('projectOfficer', '项目专员', personsPopup, { ...options, query: officers }),
    shows.officers && f.pick('approvalEngineer', '审核工程师', personsPopup, options),
    // A stored 0 shows "否" and may count as no answer: confirming it gives one.
    shows.report && f.dict('isOutReport', '是否出具报告', 'YES_OR_NO', { ...report, again: true }),
    shows.report && f.dict('expenseAccountingMethod', '费用核算方式', 'expense_accounting_method', accounting),
    shows.level &&
      f.dropdown('approvalLevel', '审批级别', category?.approvalLevelList ?? [], {
        ...options,
        key: 'approvalLevel',
        text: 'approvalLevelText',
      }),
    shows.complexity &&
      f.dropdown('complexity', '复杂程度', category?.complexityList ?? [], {
        ...options,
        key: 'complexity',
        text: 'complexityText',
      }),
  ]
}
