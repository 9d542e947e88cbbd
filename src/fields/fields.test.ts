/*
 * Works drawn fields in a browser as a user would, and checks what reaches the bill and which
 * messages appear. `form` stages three sections on a reactive bill and hands back the form's
 * check, which answers one message, or nothing when all is well. Tests that need other fields or
 * options stage their own. Drawing follows a change of the bill with a delay, so what depends on
 * it is waited for.
 */
import { defineComponent, h, reactive, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { cdp, page as screen, userEvent } from 'vitest/browser'
import { stage } from '#tests/stage'
import { fields, section, useForm, type FormOptions, type Verdict } from '.'

/**
 * A new record for each test. With `isFree` at '1' the year is drawn and the reason isn't.
 */
const newBill = () => ({ purpose: '', amount: '', isFree: '1', projectYear: '', note: '', reason: '' })

/**
 * Stages the bill's fields and returns their check. With `locked` the year field can't be filled
 * in and says what must be chosen first.
 */
async function form(bill: ReturnType<typeof newBill>, options?: FormOptions, locked = false) {
  let check!: () => Verdict
  const f = fields(bill)
  await stage(
    defineComponent(() => {
      // `useForm` runs once, in setup. The function returned below runs again when the bill
      // changes, so the year and the reason come and go with `isFree`.
      check = useForm({ record: bill, ...options }).checkFields
      return () => [
        section('基本信息', [
          f.area('note', '备注'),
          f.text('purpose', '借款用途', { required: true }),
          f.radio('isFree', '是否关联项目', 'YES_OR_NO'),
          bill.isFree === '1' &&
            f.dict('projectYear', '业绩归属年度', 'yjgsnd', {
              required: '请选择年度!',
              locked: locked && '请先选择项目',
            }),
        ]),
        section('金额', [
          f.money('amount', '借款金额(元)', {
            required: true,
            // 500 itself still passes; 501 gives the message.
            check: amount => Number(amount) > 500 && '超出可借款金额',
          }),
        ]),
        section('其他', [bill.isFree === '0' && f.text('reason', '原因', { required: true })]),
      ]
    }),
  )
  await expect.element(screen.getByText('基本信息')).toBeVisible()
  return check
}

// The check answers the first message in the order of drawing and shows all of them. `note` isn't
// required and stays without one.
test('messages follow from the labels, come into view, and go when the value is right', async () => {
  const bill = reactive(newBill())
  const check = await form(bill)
  expect(check()).toBe('请输入借款用途!')
  const messages = () =>
    screen
      .getByRole('alert')
      .elements()
      .map(element => element.textContent)
  // The amount's label is '借款金额(元)'; the unit in brackets is left out of the message. The year has
  // a text of its own in `required`.
  await vi.waitFor(() => expect(messages()).toEqual(['请输入借款用途!', '请选择年度!', '请输入借款金额!']))

  await screen.getByLabelText('借款用途').fill('差旅')
  await screen.getByLabelText('借款金额').fill('501')
  await screen.getByRole('radio', { name: '否' }).click()
  // '否' removes the year together with its message. The reason that appears instead says nothing
  // before the next check, and the amount has gone from missing to too high without one.
  await vi.waitFor(() => expect(messages()).toEqual(['超出可借款金额']))
  expect(check()).toBe('超出可借款金额')
  bill.amount = '500'
  expect(check()).toBe('请输入原因!')
  bill.reason = '无项目'
  await vi.waitFor(() => expect(check()).toBeUndefined())
})

// The purpose and the amount are empty too, but they aren't in `editable`: they are drawn
// read-only and the check passes over them.
test('only fields that can be filled in are checked: a node page names them', async () => {
  const editable = ref<string[]>(['projectYear'])
  const bill = reactive(newBill())
  const check = await form(bill, { editable: () => editable.value })
  expect(check()).toBe('请选择年度!')
  await expect.element(screen.getByLabelText('借款用途')).toHaveAttribute('aria-readonly', 'true')
  // An empty list means that no field can be filled in, not that there is no limit.
  editable.value = []
  expect(check()).toBeUndefined()
})

// The text of the lock takes the place of '请选择年度!'. Once a year is there the check is content,
// although the field is still locked.
test('a locked field says what must come first, also when it is asked for', async () => {
  const bill = reactive({ ...newBill(), purpose: '差旅', amount: '1' })
  const check = await form(bill, undefined, true)
  await expect.element(screen.getByText('请先选择项目')).toBeVisible()
  expect(check()).toBe('请先选择项目')
  bill.projectYear = '2025'
  expect(check()).toBeUndefined()
})

test('a choice is asked about, written with its text, and told; a value that the page sets is not', async () => {
  const bill = reactive<ReturnType<typeof newBill> & { isFree_dictText?: string }>(newBill())
  const told: string[] = []
  // Refuses the first tap and accepts those after it, so the same button is tapped twice.
  const accept = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true)
  const f = fields(bill)
  await stage(() =>
    f.radio('isFree', '是否关联项目', 'YES_OR_NO', {
      accept,
      // Reads the bill as well, to show that the value is written before `onPick` is called: '否
      // 0', not '否 1'.
      onPick: item => told.push(`${item.text} ${bill.isFree}`),
    }),
  )
  await screen.getByRole('radio', { name: '否' }).click()
  expect(bill.isFree).toBe('1')
  await screen.getByRole('radio', { name: '否' }).click()
  await vi.waitFor(() => expect(told).toEqual(['否 0']))
  expect(bill.isFree_dictText).toBe('否')
  // The button follows the value that the page sets, but `onPick` isn't called, so `told` keeps
  // its one entry.
  bill.isFree = '1'
  await expect.element(screen.getByRole('radio', { name: '是' })).toBeChecked()
  expect(told).toHaveLength(1)
})

test('a field that is described anew knows the newest limit and the newest listener', async () => {
  const bill = reactive(newBill())
  const limit = ref(100)
  const told: number[] = []
  let check!: () => Verdict
  const f = fields(bill)
  await stage(
    defineComponent(() => {
      check = useForm().checkFields
      return () => {
        // Copied on each drawing, so both functions below hold the number of their own drawing. A
        // field that kept its first description would go on with 100.
        const most = limit.value
        return [
          f.money('amount', '借款金额', { check: amount => Number(amount) > most && `最多${most}元` }),
          f.text('purpose', '借款用途', { onTyped: () => told.push(most) }),
        ]
      }
    }),
  )
  await screen.getByLabelText('借款金额').fill('80')
  expect(check()).toBeUndefined()
  // 80 was within 100 and is above 50, so the unchanged amount now fails.
  limit.value = 50
  await vi.waitFor(() => expect(check()).toBe('最多50元'))
  await screen.getByLabelText('借款用途').fill('差旅')
  expect(told).toEqual([50])
})

test('a keyboard that opens does not cover the field', async () => {
  const bill = reactive(newBill())
  const f = fields(bill)
  // The block of 600 pixels pushes the purpose below the 420 that remain once the keyboard is
  // open.
  await stage(() => [h('div', { style: 'height: 600px' }), f.text('purpose', '借款用途'), f.area('note', '备注')])
  const field = screen.getByLabelText('借款用途')
  await field.click()
  // A lower viewport plays the part of the keyboard.
  await screen.viewport(390, 420)
  await vi.waitFor(() => expect(field.element().getBoundingClientRect().bottom).toBeLessThan(420))
  // The small size would otherwise stay for the tests below.
  await screen.viewport(390, 844)
})

test('letters that are still being composed, and amounts that are not in their form, count when they are checked', async () => {
  const bill = reactive(newBill())
  const check = await form(bill)
  const keyboard = cdp() as unknown as { send: (name: string, data: object) => Promise<unknown> }
  ;(screen.getByLabelText('借款用途').element() as HTMLElement).focus()
  // Leaves the letters in composition, not yet confirmed, which is why the bill is still empty on
  // the next line.
  await keyboard.send('Input.imeSetComposition', { text: '差旅', selectionStart: 2, selectionEnd: 2 })
  expect(bill.purpose).toBe('')
  // The check first has open input written to the bill. The same goes for the amount further down,
  // where '12.' becomes '12.00'.
  check()
  expect(bill.purpose).toBe('差旅')
  await screen.getByLabelText('借款金额').fill('12.')
  check()
  expect(bill.amount).toBe('12.00')
})

// Entering and leaving with the stored 5.00 calls nothing. 250 is brought down to the maximum
// before `onLeft` hears of it, so the one call carries '100.00'.
test('`onLeft` is told the bounded value, and nothing of a field that was only looked at', async () => {
  const bill = reactive({ amount: '5.00' })
  const onLeft = vi.fn()
  await stage(() => fields(bill).money('amount', '金额', { max: 100, onLeft }))
  await screen.getByLabelText('金额').click()
  await userEvent.tab()
  await screen.getByLabelText('金额').fill('250')
  await userEvent.tab()
  expect(onLeft.mock.calls).toEqual([['100.00']])
})

// The amount is shown rounded as 33.34 while the bill keeps 33.335; a rewrite would change a
// stored value without anyone having typed.
test('a locked field rewrites nothing and gives no password away', async () => {
  const stored = { amount: 33.335, rate: '0.125', mm: 'secret-word' }
  const bill = reactive({ ...stored })
  const f = fields(bill)
  await stage(() => [
    f.money('amount', '金额', { readonly: true }),
    f.number('rate', '税率', { locked: '请先选择发票' }),
    f.secret('mm', '密码', { readonly: true }),
  ])
  await expect.element(screen.getByText('33.34')).toBeVisible()
  expect(bill).toEqual(stored)
  // Looks through the whole markup, so the password may not stand in an attribute either.
  expect(document.body.innerHTML).not.toContain(stored.mm)
})

// Empty and null bounds, and a minimum after the maximum, must not keep the popup from giving a
// day. Only the form of that day is checked, not which one it is.
test.each([
  ['empty', { min: '', max: null }],
  ['crossed', { min: '2026-05-02', max: '2025-05-01' }],
])('a date field with %s bounds opens', async (_, bounds) => {
  const bill = reactive({ end: '' })
  await stage(() => fields(bill).date('end', '结束日期', bounds))
  await screen.getByRole('button', { name: '结束日期' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await vi.waitFor(() => expect(bill.end).toMatch(/^\d{4}-\d\d-\d\d$/))
})

// The label ends in '(元):', and both the unit and the colon are dropped from the name and the
// placeholder.
test('a time can be held to the whole hour, and a colon is no part of what a label asks for', async () => {
  const bill = reactive({ start: '', amount: '' })
  const f = fields(bill)
  await stage(() => [f.datetime('start', '出发时间', { toTheHour: true }), f.money('amount', '报销金额(元):')])
  await expect.element(screen.getByLabelText('报销金额')).toHaveAttribute('placeholder', '请输入报销金额')
  await screen.getByRole('button', { name: '出发时间' }).click()
  await screen.getByRole('button', { name: '下一步' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await vi.waitFor(() => expect(bill.start).toMatch(/ \d\d:00:00$/))
  // The first 13 characters reach up to the hour: '2026-05-02 08:00:00' is shown as '2026-05-02
  // 08'.
  await expect.element(screen.getByText(bill.start.slice(0, 13), { exact: true })).toBeVisible()
})

// Only the 18 is tapped, so the month in the result proves that the calendar opened at March 2024
// and not at the current month.
test('a calendar opens at the stored day and keeps the one that is tapped', async () => {
  const bill = reactive({ arrivalTime: '2024-03-05' })
  await stage(defineComponent(() => () => fields(bill).calendar('arrivalTime', '到岗时间')))
  await screen.getByLabelText('到岗时间').click()
  await screen.getByRole('gridcell', { name: '18' }).click()
  // Accepts either wording of the button, '确认' or '确定'.
  await screen.getByRole('button', { name: /^确[认定]$/ }).click()
  await vi.waitFor(() => expect(bill).toEqual({ arrivalTime: '2024-03-18' }))
})
