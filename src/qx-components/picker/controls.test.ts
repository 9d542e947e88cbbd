/*
 * Drives picker controls the way a page does and compares the order of their events. `show` keeps
 * the value in a ref that `update:value` writes back to, logs the named events with payloads cut
 * down to names, and returns `choose`, which picks the first row. The tests set such a choice
 * against a value that the page writes into the ref itself.
 */
import { h, reactive, ref, type Component } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { stage } from '#tests/stage'
import { qSelectCompanyInput, qSelectPersonInputPopup } from '../pickers/controls'

type Named = { realname?: string; fileName?: string }
const nameOf = (payload: unknown): unknown => {
  // Lists are mapped, and `data` is unwrapped one level at a time. What has no name becomes
  // "value" if truthy; an empty text or undefined stays as it is.
  if (Array.isArray(payload)) return payload.map(nameOf)
  const { realname, fileName, data } = (payload ?? {}) as Named & { data?: unknown }
  return realname ?? fileName ?? (data ? { data: nameOf(data) } : payload && 'value')
}

/** Draws a control as a page would, and writes down its events. */
async function show(control: Component, events: string[], more: object = {}) {
  const value = ref('')
  const log: unknown[] = reactive([])
  // An event that starts with "on" gets it twice: `onJudge` is heard through the property
  // `onOnJudge`.
  const listeners = Object.fromEntries(
    events.map(name => [
      `on${name[0]!.toUpperCase()}${name.slice(1)}`,
      (payload: unknown) => log.push([name, nameOf(payload)]),
    ]),
  )
  await stage(() =>
    h(control, { value: value.value, 'onUpdate:value': (text: string) => (value.value = text), ...listeners, ...more }),
  )
  const choose = async () => {
    log.length = 0
    // The button goes by the placeholder, so the field must be empty here.
    await screen.getByRole('button', { name: '请选择' }).first().click()
    await screen.getByRole('radio').first().click()
    await screen.getByRole('button', { name: '确定', exact: true }).click()
    await vi.waitFor(() => expect(screen.getByRole('button', { name: '确定' }).elements()).toHaveLength(0))
  }
  return { value, log, choose }
}

test('a popup control tells each step of a choice', async () => {
  const { value, log, choose } = await show(qSelectPersonInputPopup, [
    'choosed',
    'input',
    'change',
    'realChange',
    'back',
    'select',
  ])
  await choose()
  // Which record comes first isn't fixed, so the first event supplies the name for the rest.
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
  // Waits until the empty value is drawn. Both writes in one tick would look like no change, and
  // nothing would be read again.
  await vi.waitFor(() => expect(screen.getByText(person).elements()).toHaveLength(0))
  value.value = stored
  await vi.waitFor(() => expect(log).toEqual([['select', { data: [person] }]]))
})

test('a page control tells a choice from a value that the page sets', async () => {
  const { value, log, choose } = await show(qSelectCompanyInput, ['change', 'detail', 'input'])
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
  value.value = stored
  // Entry 0 is the `change` from before. The page's value is read and told by `detail`, without
  // `input`.
  await vi.waitFor(() => expect(log.slice(1)).toEqual([['detail', company]]))
})

test('with isJudge a tap is the page’s to answer', async () => {
  const { log } = await show(qSelectPersonInputPopup, ['onJudge'], { isJudge: true })
  await screen.getByRole('button', { name: '请选择' }).click()
  expect(log).toEqual([['onJudge', undefined]])
  expect(screen.getByRole('searchbox').elements()).toHaveLength(0)
})
