import type { Line } from '@/frames/detail'
import type { Taxed } from './taxSplit'

/** A row's four figures on its card in a form. */
export const taxCardLines = (row: Taxed): Line[] => [
  ['报销金额（元）', row.amount],
  ['税费金额（元）', row.taxation],
  ['未税金额（元）', row.untaxedAmount],
  ['税率（%）', row.taxRate],
]

/** The same in a detail. */
export const taxLines = (row: Taxed): Line[] => [
  ['报销金额(元)', row.amount],
  ['税费金额(元)', row.taxation],
  ['未税金额(元)', row.untaxedAmount],
  ['税率(%)', row.taxRate],
]
