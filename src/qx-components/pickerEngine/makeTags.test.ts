/*
 * Mounts picker controls in the browser and checks which events they send, in which order and with
 * what payload. `show` binds a control to a ref, as a page does, and logs its events with records
 * cut down to names. From there a test either acts as the user, through `choose` and `confirm`, or
 * as the page, by writing the ref; the log tells the two apart. Expectations compare the whole
 * log, so it is emptied between steps.
 */
import { h, nextTick, reactive, ref, type Component } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { rowsOf } from '@/api/request'
import { stage } from '#tests/stage'
import { fullQuery, recordKey, type PickerDef } from './definition'
import * as pickers from '../pickers'
import * as controls from '../pickers/tags'
import qSelectDepartInput from '../tree/qSelectDepartInput.vue'

/** A record by its name, whatever is around it. */
const nameOf = (payload: unknown): unknown => {
  if (Array.isArray(payload)) return payload.map(nameOf)
  // Filled texts and numbers become "value", while an empty text stays empty, so an emptied field
  // can be told from a filled one.
  if (typeof payload !== 'object' || !payload) return payload && 'value'
  const { data, ...record } = payload as { data?: unknown; realname?: string; fileName?: string; billNo?: string }
  // A text under `data` is kept word for word, since one control answers with a text made of
  // several names.
  if (data !== undefined) return { data: typeof data === 'string' ? data : nameOf(data) }
  return record.realname ?? record.fileName ?? record.billNo ?? 'record'
}

/** Draws a control as a page would, and writes down its events. */
async function show(control: Component, events: string[], more: object = {}) {
  const value = ref('')
  const log: unknown[] = reactive([])
  // Vue listens by property: `change` becomes `onChange`, and `onErr` becomes `onOnErr`.
  const listeners = Object.fromEntries(
    events.map(name => [
      `on${name[0]!.toUpperCase()}${name.slice(1)}`,
      (payload: unknown) => log.push([name, nameOf(payload)]),
    ]),
  )
  await stage(() =>
    h(control, { value: value.value, 'onUpdate:value': (text: string) => (value.value = text), ...listeners, ...more }),
  )
  const confirm = async () => {
    await screen.getByRole('button', { name: '确定', exact: true }).click()
    // The dialog must be gone before a test taps the field again or looks for a button by its
    // name.
    await vi.waitFor(() => expect(screen.getByRole('button', { name: '确定' }).elements()).toHaveLength(0))
  }
  const choose = async () => {
    log.length = 0
    // Finds the field by its placeholder, so it works on an empty field; a filled one is tapped by
    // position instead.
    await screen.getByRole('button', { name: '请选择' }).first().click()
    await screen.getByRole('radio').first().click()
    await confirm()
  }
  return { value, log, choose, confirm }
}

test('a popup control tells each step of a choice', async () => {
  const { value, log, choose } = await show(controls.qSelectPersonInputPopup, [
    'choosed',
    'input',
    'change',
    'realChange',
    'back',
    'select',
  ])
  await choose()
  // `select` follows the reading of the record, which may end after the popup has closed.
  await expect.poll(() => log).toHaveLength(6)
  const [, person] = log[0] as [string, string]
  expect(log).toEqual([
    ['choosed', person],
    ['input', 'value'],
    ['change', person],
    ['realChange', person],
    ['back', person],
    ['select', { data: [person] }],
  ])
  log.length = 0
  const stored = value.value
  value.value = ''
  // The empty value must be drawn before the old one returns, or the control would see no change
  // and read nothing.
  await vi.waitFor(() => expect(screen.getByText(person).elements()).toHaveLength(0))
  value.value = stored
  await vi.waitFor(() => expect(log).toEqual([['select', { data: [person] }]]))
})

test('a page control tells a choice from a value that the page sets', async () => {
  const { value, log, choose } = await show(controls.qSelectCompanyInput, ['change', 'detail', 'input'])
  await choose()
  const [, company] = log[0] as [string, string]
  expect(log).toEqual([
    ['detail', company],
    ['input', company],
  ])
  const stored = value.value
  log.length = 0
  value.value = ''
  await vi.waitFor(() => expect(log).toEqual([['change', '']]))
  // Going from empty to a value is no `change`: the record is told by `detail`, and `input` stays
  // out because the user chose nothing.
  value.value = stored
  await vi.waitFor(() => expect(log.slice(1)).toEqual([['detail', company]]))
})

test('with isJudge a tap is the page’s to answer', async () => {
  const { log } = await show(controls.qSelectPersonInputPopup, ['onJudge'], { isJudge: true })
  await screen.getByRole('button', { name: '请选择' }).click()
  expect(log).toEqual([['onJudge', undefined]])
  expect(screen.getByRole('searchbox').elements()).toHaveLength(0)
})

/**
 * Gives a text to id 1 alone, so the stored "1,2" is told as "甲,2": an id without a text stands
 * for itself.
 */
const employees = { empId: [{ value: '1', text: '甲' }] }
// prettier-ignore
test.each<[keyof typeof controls, more: object, PickerDef | string, event: string, told: unknown]>([
  ['qSelectPersonInput', { isMulti: true }, pickers.persons, 'detail', expect.any(String)],
  ['qSelectContractManagerInput', { multi: true }, pickers.contracts, 'detail', ['record']],
  ['qSelectContractManagerInput', {}, pickers.contracts, 'detail', 'record'],
  ['qSelectContractManagerInputPopup', { muitFlag: '' }, pickers.contractsPopup, 'select', { data: ['record'] }],
  ['qSelectPurchaseContractInputPopup', { muitFlag: true }, pickers.purchaseContracts, 'select', { data: 'record' }],
  ['qSelectExemptionObjectsInputPopup', { muitFlag: true, dictOptions: employees }, '1,2', 'select', { data: '甲,2' }],
])('%s with %o tells a stored record in its own way', async (name, more, stored, event, told) => {
  const { value, log } = await show(controls[name] as Component, [event], more)
  // Takes the key of the first record that the list gives with its default filters and no keyword,
  // so the table needs no stored ids. An empty list makes it throw.
  const first = async (def: PickerDef) => {
    const page = { pageNo: 1, pageSize: 10, column: 'createTime', order: 'desc' } as const
    return recordKey(def, rowsOf((await def.list(fullQuery(def.query), '', page)).result)[0]!)
  }
  // Written by the page, not chosen: the one logged event must come from reading the stored value.
  value.value = typeof stored === 'string' ? stored : await first(stored)
  await vi.waitFor(() => expect(log).toEqual([[event, told]]))
})

test('a choice that empties the field is told where a page waits for it; the page’s next value is not the user’s', async () => {
  const { value, log, choose, confirm } = await show(controls.qSelectOmcProjectTenderInput, ['input', 'change'])
  await choose()
  await vi.waitFor(() => expect(log).toEqual([['input', 'record']]))
  const stored = value.value
  log.length = 0
  await screen.getByRole('button').first().click()
  // The chosen row is tapped again, which takes its tick away, so "确定" hands on an empty value.
  await screen.getByRole('radio').first().click()
  await confirm()
  await vi.waitFor(() =>
    expect(log).toEqual([
      ['input', ''],
      ['change', ''],
    ]),
  )
  value.value = stored
  // Once the placeholder is gone the value has been drawn; the log must still hold just the two
  // events of the emptying.
  await vi.waitFor(() => expect(screen.getByText('请选择').elements()).toHaveLength(0))
  expect(log).toHaveLength(2)
})

test('with repeat the same record is told again, by its id', async () => {
  const { log, choose, confirm } = await show(controls.qSelectFinanceInvoiceBillInputPopup, ['change'], {
    repeat: true,
    checkStatus: '',
  })
  await choose()
  await vi.waitFor(() =>
    expect(log).toEqual([
      ['change', 'value'],
      ['change', expect.any(String)],
    ]),
  )
  log.length = 0
  // Confirms without touching a row. The id is the same as before, yet `repeat` has it told; the
  // record itself isn't told a second time.
  await screen.getByRole('button').first().click()
  await confirm()
  await vi.waitFor(() => expect(log).toEqual([['change', 'value']]))
})

test('another team is asked about while the page has rows that it would empty', async () => {
  await show(controls.qSelectTeamInput, [], { purchaseCannibalizeDetailList: [{}] })
  await screen.getByRole('button', { name: '请选择' }).click()
  // Refusing leaves the list closed and isn't remembered: the next tap asks again, and there "确定"
  // opens the list.
  await screen.getByRole('button', { name: '取消' }).click()
  expect(screen.getByRole('searchbox').elements()).toHaveLength(0)
  await screen.getByRole('button', { name: '请选择' }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(screen.getByRole('searchbox')).toBeVisible()
})

test('what must be chosen first is said by a locked field, too', async () => {
  const { log } = await show(controls.qSelectContractManagerInput, ['onErr'], { disabled: true })
  // A locked field is found as a textbox, not as the button that an open one offers.
  await screen.getByRole('textbox').click()
  await vi.waitFor(() => expect(log).toEqual([['onErr', undefined]]))
})

test('a department that the page takes away is told', async () => {
  const { value, log } = await show(qSelectDepartInput, ['change'])
  value.value = '1000000000000000105'
  // Lets the first value reach the control. Without this tick the ref would go from empty to
  // empty, and there would be no change to tell.
  await nextTick()
  value.value = ''
  await vi.waitFor(() => expect(log).toEqual([['change', '']]))
})
