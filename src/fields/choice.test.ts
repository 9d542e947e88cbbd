/*
 * Tests how a choice gets into its record: through drawn radio buttons and pickers, through
 * `takeChoice` called directly, and through the copying helpers `take` and `assign`. `choice`
 * stages one radio field whose reads stay open until the test settles them, so the state between a
 * tap and its answer can be looked at. Where a read is involved, the form's `isBusy` tells when
 * the record may be judged.
 */
import { reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { Refusal, type Envelope } from '@/api/request'
import { found, picker } from '@/qx-components/pickerEngine/definition'
import type { DictItem } from '@/utils/dictionaries'
import { stage } from '#tests/stage'
import { assign, fields, take, useForm, type ChoiceOptions } from '.'
import { takeChoice } from './choice'

/** Radio buttons at "是", whose reads the test answers. */
async function choice(options: ChoiceOptions<DictItem> = {}) {
  const bill = reactive({ isFree: '1' })
  const reads: { resolve: (brought: string) => void; reject: (error: Error) => void }[] = []
  // Each call leaves its two ends in `reads`, so the length of `reads` counts the reads that were
  // started.
  const brings = () => new Promise((resolve, reject) => reads.push({ resolve, reject }))
  const onPick = vi.fn()
  // Filled in by `setup`, so it can be used only once `stage` has drawn the field.
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm()
      // The given options come last and can replace the two above: `brings: undefined` turns the
      // reading off.
      return () => fields(bill).radio('isFree', '是否关联项目', 'YES_OR_NO', { brings, onPick, ...options })
    },
  })
  const tap = (name: string) => screen.getByRole('radio', { name }).click()
  const idle = () => expect.poll(() => form.isBusy.value).toBe(false)
  return { bill, reads, onPick, form, tap, idle }
}

// While the read is open the bill keeps '1' and the form is busy. A refusal is shown, writes
// nothing and doesn't call `onPick`; the same button can then be tapped again and starts a second
// read.
test('a choice is written together with what it brings, and not at all when that cannot be read', async () => {
  const { bill, reads, onPick, form, tap, idle } = await choice()
  await tap('否')
  expect([bill.isFree, form.isBusy.value]).toEqual(['1', true])
  reads[0]!.reject(new Refusal('合同查询失败'))
  await expect.element(screen.getByText('合同查询失败')).toBeVisible()
  await idle()
  expect([bill.isFree, onPick.mock.calls]).toEqual(['1', []])

  await tap('否')
  reads[1]!.resolve('合同')
  await idle()
  expect(String(bill.isFree)).toBe('0')
  expect(onPick).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text: '否' }), '合同', true)
})

// `accept` is asked before `brings`, so a refused choice costs no request.
test('nothing is read for a choice that is not accepted', async () => {
  const { reads, tap, idle } = await choice({ accept: () => false })
  await tap('否')
  await idle()
  expect(reads).toEqual([])
})

// Choosing the stored value writes nothing, but it still counts as the newest choice. The read for
// '否' therefore finds itself overtaken when it answers, and its write is dropped.
test('going back to the value overtakes a choice that is being read', async () => {
  const { bill, reads, onPick, tap, idle } = await choice()
  await expect.element(screen.getByRole('radio', { name: '否' })).toBeVisible()
  // Both clicks are sent in one go on the elements themselves, so the second falls while the read
  // for the first is open. `element()` doesn't wait, hence the check above that the button is
  // there.
  for (const name of ['否', '是']) (screen.getByRole('radio', { name }).element() as HTMLElement).click()
  reads[0]!.resolve('合同')
  await idle()
  await tap('是')
  expect([bill.isFree, reads.length, onPick.mock.calls]).toEqual(['1', 1, []])
})

// '1' over '1' is no other value: `accept` is skipped, and `onPick` gets false as its last
// argument. '否' is another value, so `accept` is asked once and the last argument is true.
test('with `again` the same value is written without a question, and known as the same', async () => {
  const accept = vi.fn(() => true)
  const { onPick, tap } = await choice({ again: true, accept, brings: undefined })
  await tap('是')
  expect(onPick).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ text: '是' }), undefined, false)
  expect(accept).not.toBeCalled()
  await tap('否')
  // With `accept` in play the write comes only after a promise, so this call is waited for; the
  // one above came at once.
  await expect.poll(() => onPick.mock.lastCall?.at(-1)).toBe(true)
  expect(accept).toHaveBeenCalledOnce()
})

// A day or an hour equals a stored value that begins with it. '12' has neither form, so '123' is
// another value although it begins with '12'.
test.each([
  ['2024-03-05', '2024-03-05 08:30:00', false],
  ['2024-03-06', '2024-03-05 08:30:00', true],
  ['14:30', '14:30:00', false],
  ['12', '123', true],
])('%s is another value than %s: %s', async (value, stored, isOther) => {
  const onPick = vi.fn()
  const record = { start: stored }
  await takeChoice({ record, name: 'start', options: { onPick } }, { value, picked: value })
  expect([record.start, onPick.mock.calls.length]).toEqual(isOther ? [value, 1] : [stored, 0])
})

// The bill's `agency` is set from empty to empty, yet its message goes, because an entry counts as
// written whether it changed or not. Names in `clearsMessages` are added to that, and true clears
// all messages.
test.each([
  [undefined, ['请输入联系人!', '请输入电话!']],
  [['contact'], ['请输入电话!']],
  [true, []],
])('what a choice writes says nothing until the next check; with `clearsMessages` %j', async (clearsMessages, stay) => {
  const bill = reactive({ isFree: '1', agency: '', contact: '', phone: '' })
  const f = fields(bill)
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm()
      return () => [
        f.radio('isFree', '是否关联项目', 'YES_OR_NO', { clearsMessages, onPick: () => assign(bill, { agency: '' }) }),
        f.text('agency', '代理机构', { required: true }),
        f.text('contact', '联系人', { required: true }),
        f.text('phone', '电话', { required: true }),
      ]
    },
  })
  const messages = () =>
    screen
      .getByRole('alert')
      .elements()
      .map(alert => alert.textContent)
  form.checkFields()
  await expect.poll(messages).toHaveLength(3)
  await screen.getByRole('radio', { name: '否' }).click()
  await expect.poll(messages).toEqual(stay)
  // The message was only taken away: `agency` is still empty, and the next check asks for it
  // again.
  expect(form.checkFields()).toBe('请输入代理机构!')
})

// The stored '7' is read as soon as the field is drawn. The list holds an empty year for it, so
// '2026' can come only from the read by id.
test('the form is busy until `onRead` has written what a stored value brings', async () => {
  let answer!: (team: Envelope<{ id: string; year: string }>) => void
  const read = () => new Promise<Parameters<typeof answer>[0]>(resolve => (answer = resolve))
  const teams = picker({ query: {}, list: async () => found([{ id: '7', year: '' }]), read, title: 'id', lines: [] })
  const bill = reactive({ teamId: '7', year: '' })
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm()
      return () => fields(bill).pick('teamId', '团队', teams, { onRead: ([team]) => take(bill, team, ['year']) })
    },
  })
  expect(form.isBusy.value).toBe(true)
  answer(found({ id: '7', year: '2026' }))
  await expect.poll(() => form.isBusy.value).toBe(false)
  expect(bill.year).toBe('2026')
})

// When the read by id gives no row, the row from the list stands in for it, and the year goes from
// 2023 to 2026.
test.each([
  ['fails', () => Promise.reject(new Error('no answer'))],
  ['finds nothing', async () => found(null as never)],
])('`onRead` gets the ticked row when the read by id %s', async (_, read) => {
  const list = async () => found([{ id: '8', name: '二组', year: '2026' }])
  const teams = picker({ query: {}, list, read, title: 'name', lines: [['名称', 'name']] })
  const bill = reactive({ teamId: '', year: '2023' })
  await stage(() => fields(bill).pick('teamId', '团队', teams, { onRead: ([team]) => take(bill, team, ['year']) }))
  await screen.getByLabelText('团队').click()
  await screen.getByText('二组').click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => bill).toMatchObject({ teamId: '8', year: '2026' })
})

test('entries are copied with their texts, and no old text stays beside a new value', () => {
  const bill = { unit: '1', unit_dictText: '旧单位', team: '', year: '2025', year_dictText: '2025年', sum: 5 }
  const project = { unit: '2', teamName: '7', teamName_dictText: '一组', year: null, sum: 0 }
  take(bill, project, ['unit', 'year', 'sum'], { team: 'teamName' })
  // `unit` loses its old text because the project has none beside '2'. The null year becomes an
  // empty text, while the sum 0 is kept as a value.
  expect(bill).toEqual({ unit: '2', team: '7', team_dictText: '一组', year: '', sum: 0 })
  // The new text is named before its unit and still survives: `assign` looks whether a text is
  // among the values, not where it stands.
  assign(bill, { team: '', unit_dictText: '新单位', unit: '3' })
  expect(bill).toEqual({ unit: '3', unit_dictText: '新单位', team: '', year: '', sum: 0 })
})
