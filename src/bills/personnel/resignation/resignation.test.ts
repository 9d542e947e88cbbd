/*
 * Checks in a browser what may stop a resignation, which draft opens and what is sent. Server
 * answers are set beforehand through `control`, and the dialog is operated as a user would.
 */
import { control, stage } from '#tests/stage'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { TOLD } from '@/fields'
import { ownResignation, whyNotLeave } from './ownResignation'
import { resignation, ResignationBill } from './resignation'

// `void` keeps the result of `stage` from the runner, which would call a returned function as
// clean-up.
beforeEach(async () => void (await stage(() => undefined)))

const open = { id: '1' }
const taken = { id: '2', handoverPerson: '7' }
const billWith = (entries: Partial<ResignationBill>) => Object.assign(new ResignationBill(), entries)
/**
 * The body is a successful answer, though the command is called 'refuse'; only the amount varies.
 */
const owes = (outstandingAmount: unknown) =>
  control('refuse', 'gainBorrowMoney', { body: { success: true, code: 200, result: { outstandingAmount } } })

test.each([
  [{ employeeManagedProjects: [taken, open], employeePostInfos: [open] }, '请完善“负责的项目”中的交接人！'],
  [{ employeeManagedProjects: [taken], employeePostInfos: [open] }, '请完善“任职的岗位”中的交接人！'],
])('successors come before debts, case %#', async (lists, objection) =>
  expect(await whyNotLeave(billWith(lists))).toBe(objection),
)

test.each([0, '0', '0.00', '', null])('whoever owes %j may leave, with undertaken projects open', async owed => {
  await owes(owed)
  expect(await whyNotLeave(billWith({ employeeUndertakeProjects: [open] }))).toBeFalsy()
})

test('a debt is named', async () => {
  await owes('200.50')
  // Not awaited yet: the verdict comes only after the dialog is closed, so waiting here would
  // block the click.
  const verdict = whyNotLeave(billWith({}))
  await expect.element(screen.getByText('你还有200.50元的借款未清账')).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()
  expect(await verdict).toBe(TOLD)
})

// The rejection has to get through: a swallowed one would look like an amount of 0.
test('a refused look-up is no proof of having no debts', async () => {
  await control('refuse', 'gainBorrowMoney', { message: '系统忙' })
  await expect(whyNotLeave(billWith({}))).rejects.toThrow('系统忙')
})

test('of several drafts the one that was asked for opens', async () => {
  await control('refuse', 'queryTempData', {
    body: { success: true, code: 200, result: { records: [{ id: '1' }, { id: '2' }] } },
  })
  expect(await ownResignation.read!('2')).toMatchObject({ id: '2' })
})

// A draft keeps the empty entry, while submitting turns it into the number 0.
test.each([
  ['draft', ''],
  ['submit', 0],
] as const)('no other deduction travels in a %s as %j', (step, otherDeduction) =>
  expect(resignation.body!(billWith({}), step)).toMatchObject({ otherDeduction }),
)
