import dayjs from 'dayjs'
import { money, sum, type Amount } from '@/utils/money'

/** A training that the company has paid for, against a time of service. */
export interface ResignTrainingRow {
  beginDate?: string | null
  endDate?: string | null
  institution?: string | null
  project?: string | null
  certificate?: string | null
  /** In days. */
  trainingServiceLimit?: Amount
  serviceStartDate?: string | null
  serviceEndDate?: string | null
  trainingFee?: Amount
}

/** The share of the fee that falls on the days of service still ahead. */
export function remainingDeduction(training: ResignTrainingRow, resignTime?: string | null): string {
  const { serviceStartDate, serviceEndDate, trainingFee } = training
  const limit = Number(training.trainingServiceLimit)
  if (!resignTime || !serviceEndDate || !limit) return '0.00'
  const leaving = dayjs(resignTime)
  if (leaving.isAfter(serviceEndDate) || (serviceStartDate && leaving.isBefore(serviceStartDate))) return '0.00'
  // Not in exact decimals: the same bill must show the same cent wherever it is worked out.
  return ((dayjs(serviceEndDate).diff(leaving, 'day') / limit) * (Number(trainingFee) || 0)).toFixed(2)
}

/** The trainings as they are stored with a resignation, and what is owed for all of them. */
export function deductionsOf(trainings: ResignTrainingRow[], resignTime?: string | null) {
  const rows = trainings.map(row => ({ ...row, remainingDeductions: remainingDeduction(row, resignTime) }))
  return { employeeTrainingList: rows, trainingDeduction: rows.length ? money(sum(rows, 'remainingDeductions')) : 0 }
}
