/*
 * Checks the training bill from its modes and date and fee arithmetic to the taking over of an
 * archive and the list of trainees. The first tests call the functions on plain bills and read the
 * result back. The later ones need a stage in the browser, because adding a trainee opens the
 * person picker, and they set the answer to `queryByEmpIds` before the click that asks for it.
 * Each test makes its own bill, so no amounts or rows carry over.
 */
import { control, release, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { reactive, type VNode } from 'vue'
import { FailedCall } from '@/api/request'
import type { FieldOptions } from '@/fields'
import { rowList } from '@/frames/form'
import { takeArchive } from './archive'
import { seat, traineeRow } from './trainees'
import { enterMode, modeOf, serviceEndOf, TrainingApplyBill } from './training'
import { trainingSections } from './trainingSections'

/**
 * What is not named keeps the default of the class, such as a service limit of '1094' days.
 */
const billWith = (entries: Partial<TrainingApplyBill>) => Object.assign(new TrainingApplyBill(), entries)
/**
 * `people(3)` has the ids '0', '1' and '2'. Row id and employee id are equal, as they are for rows
 * that `traineeRow` makes from picked persons.
 */
const people = (count: number) => Array.from({ length: count }, (_, at) => ({ id: `${at}`, employeeId: `${at}` }))

/**
 * Reads the fields out of the drawn nodes: the last child of a section holds them, so this depends
 * on how `section` nests its content. A node without `options` yields an empty array, which
 * `flatMap` drops.
 */
const fieldsOf = (bill: TrainingApplyBill) =>
  trainingSections(bill)
    .flatMap(section => (section!.children as VNode[]).at(-1)!.children as VNode[])
    .map(node => node.props as { name: string; options?: FieldOptions })
    .flatMap(({ name, options }) => (options ? { name, ...options } : []))

/**
 * Open for an application and for a change alike. The order is that of the form, since `toEqual`
 * compares it too.
 */
const terms = [
  'trainingObjective',
  'trainingAddress',
  'certificateName',
  'trainingStartDate',
  'trainingEndDate',
  'serviceStartDate',
  'trainingServiceLimit',
  'trainingFee',
]

// The columns are the mode, the prefix of its bill number, the open fields in drawing order, and
// whether persons may be added or removed. A change has `finalId` where an application has
// `trainingCategory`, because the category is locked once there is an archive.
test.each([
  ['apply', 'PXSQ', ['costTeamId', 'trainingCategory', ...terms, 'remark', 'attachment'], true],
  ['change', 'BGPXSQ', ['costTeamId', 'finalId', ...terms, 'changeRemark', 'attachment'], true],
  ['cancel', 'ZFPXSQ', ['costTeamId', 'finalId', 'invalidRemark', 'attachment'], false],
])('what the mode %s opens and asks for', (mode, prefix, open, personsChange) => {
  const bill = new TrainingApplyBill()
  enterMode(bill, mode)
  const fields = fieldsOf(bill)
  expect(modeOf(bill).prefix).toBe(prefix)
  expect(fields.filter(field => !field.readonly).map(field => field.name)).toEqual(open)
  // Holds for all three modes: a locked field is still required, and `remark` is drawn in a
  // cancellation too, only locked.
  expect(fields.filter(field => !field.required).map(field => field.name)).toEqual(['remark', 'attachment'])
  expect(traineeRow(bill).can).toEqual({ add: personsChange, remove: personsChange })
})

test('a stored bill keeps its mode and its archive', () => {
  // The id marks the bill as stored, so `enterMode` ignores the mode asked for and does not reset
  // `finalId` to null. The empty `changeRemark` comes from the step that fills it in for stored
  // changes.
  const bill = billWith({ id: '1', trainingType: 'change', finalId: '9' })
  enterMode(bill, 'cancel')
  expect(bill).toMatchObject({ trainingType: 'change', finalId: '9', changeRemark: '' })
})

// 2024 has 366 days and 2025 has 365, so 1094 days from the first of January 2024 lead 363 days
// into 2026, to the 30th of December. With either value empty there is no end.
test.each([
  ['2024-01-01', '1094', '2026-12-30'],
  ['2024-01-01', '', ''],
  ['', '365', ''],
])('a service from "%s" of "%s" days ends on "%s"', (serviceStartDate, trainingServiceLimit, end) =>
  expect(serviceEndOf(billWith({ serviceStartDate, trainingServiceLimit }))).toBe(end),
)

test('the total follows the persons, and stays when the last one goes', () => {
  const bill = billWith({ trainingFee: '1500.50' })
  seat(bill, people(3))
  expect(bill.trainingFeeTotal).toBe('4501.50')
  // `seat` still empties the list; it only skips the total, which stays at 3 × 1500.50.
  seat(bill, [])
  expect(bill.trainingFeeTotal).toBe('4501.50')
})

test('a second archive leaves nothing of the first', () => {
  const bill = new TrainingApplyBill()
  // 365 days from the first day of a leap year end on its last day, hence 2024-12-31 below.
  const first = { handlerId: '5', remark: '旧', serviceStartDate: '2024-01-01', trainingServiceLimit: 365 }
  takeArchive(bill, { ...first, trainingFee: 100 }, people(3))
  expect(bill).toMatchObject({ invalidationProposer: '5', serviceEndDate: '2024-12-31', trainingFeeTotal: '300.00' })
  // This archive has no handler, remark or service dates, so those must come out empty instead of
  // keeping the first one's values. The total is made from the new fee and the one new person.
  takeArchive(bill, { trainingFee: 20 }, people(1))
  expect(bill).toMatchObject({ invalidationProposer: '', remark: '', serviceEndDate: '', trainingFeeTotal: '20.00' })
})

test('a single person, too, is made from the list of users by ids', async () => {
  await stage(() => undefined)
  const result = [{ empId: '7', realname: '何明', departId: '3', departId_dictText: '外业采样部', phone: '110' }]
  await control('refuse', 'queryByEmpIds', { body: { success: true, code: 200, result } })
  const bill = billWith({ trainingFee: '20' })
  // Not awaited yet: `add` waits for the picker, which the next clicks confirm. Awaiting it here
  // would never end.
  const adding = traineeRow(bill).add!()
  await screen.getByText('用户账号').first().click()
  await screen.getByRole('button', { name: '确定' }).click()
  await adding
  // The row is built from the answer for user 7, not from the record clicked in the picker, and
  // `phone` arrives as `linkTel`.
  expect(bill).toMatchObject({
    trainingFeeTotal: '20.00',
    erpHrTrainingDetailList: [{ id: '7', employeeId: '7', departId_dictText: '外业采样部', linkTel: '110' }],
  })
})

test('whom the server no longer names stays when another one goes or comes', async () => {
  // Reactive, so that the drawn list follows when a row is removed.
  const bill = reactive(billWith({ trainingFee: '20', erpHrTrainingDetailList: people(3) }))
  await stage(() => rowList(bill, 'erpHrTrainingDetailList', traineeRow(bill)))
  await control('refuse', 'queryByEmpIds', { body: { success: true, code: 200, result: [{ empId: '2' }] }, times: 9 })
  await screen.getByRole('button', { name: '删除' }).first().click()
  await screen.getByRole('button', { name: '确定' }).click()
  const ids = () => bill.erpHrTrainingDetailList.map(row => row.employeeId)
  // Removing '0' goes through `onChange` to `seat`, which leaves two persons at 20 each.
  await expect.poll(ids).toEqual(['1', '2'])
  expect(bill.trainingFeeTotal).toBe('40.00')

  // The picker opens with '1,2' ticked and is confirmed unchanged. The server names only employee
  // 2, so `reseat` keeps row 1 as it is, puts it first and makes row 2 anew.
  await screen.getByRole('button', { name: '新增' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect
    .poll(() => bill.erpHrTrainingDetailList)
    .toMatchObject([{ employeeId: '1' }, { id: '2', employeeId: '2' }])
  await control('clear')
})

test('people who come after somebody has given up waiting replace nobody', async () => {
  await stage(() => undefined)
  const bill = billWith({ trainingFee: '20', erpHrTrainingDetailList: [] })
  await control('hold', 'queryByEmpIds')
  // The expectation is attached before the clicks, so the rejection is already handled when
  // waiting is given up. It is awaited further down.
  const adding = expect(traineeRow(bill).add!()).rejects.toThrow(FailedCall)
  await screen.getByText('用户账号').first().click()
  await screen.getByRole('button', { name: '确定' }).click()
  await screen.getByRole('button', { name: '取消' }).click()
  await adding
  // The held answer arrives after `add` has failed. `reseat` is called only once the waiting has
  // succeeded, so the list stays empty.
  await release('queryByEmpIds')
  expect(bill.erpHrTrainingDetailList).toEqual([])
})
