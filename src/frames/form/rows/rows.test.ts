/*
 * Puts a row list into a form on a stage page, drives it by buttons, fields and dialogs as a user
 * would, and then looks at the record's rows and at what the form reports. `show` mounts the list
 * and hands back both; a test usually spreads `leg` and overrides the one option it is about.
 * Promises from `pending` are settled by hand, which lets a test look at the list while a check or
 * a follow-up is still under way.
 */
import { onMounted, reactive } from 'vue'
import { signIn } from '#gateway/client'
import { doubleTap } from '#tests/doubleTap'
import { stage } from '#tests/stage'
import { origin } from '#tests/world'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { Refusal } from '@/api/request'
import { fields, useForm, type Rules } from '@/fields'
import { persons } from '@/qx-components/pickers'
import { clientRowId } from './clientRowId'
import type { RowKind } from './rowKind'
import { rowList } from './rowList'

class Stop {
  town = ''
}

class Leg {
  /**
   * Drawn anew for each instance. Copying a row relies on that: the copy takes its id from a fresh
   * `Leg`.
   */
  id: string | number = clientRowId()
  place = ''
  fare = ''
  /**
   * Rows from `stored` have null here, so the list within a row must cope with a missing array and
   * make one when the first stop is added.
   */
  stops: Stop[] | null = []
}

const stop: RowKind<Stop> = {
  record: Stop,
  name: '经停',
  fields: row => [fields(row).text('town', '城镇')],
  words: { add: '新增经停' },
}

const leg: RowKind<Leg> = {
  record: Leg,
  name: '路段',
  fields: row => [
    fields(row).text('place', '地点', { required: true }),
    fields(row).money('fare', '票价(元)'),
    rowList(row, 'stops', stop),
  ],
}

/**
 * Ids are the places in the list as texts: two towns get '0' and '1', and the last of sixty rows
 * gets '59'.
 */
const stored = (...places: string[]) => places.map((place, index) => ({ id: `${index}`, place, fare: '', stops: null }))

/**
 * Answers the reactive list, not the plain `rows` passed in, so a test sees what the list does to
 * it and can compare rows by identity. `form` is set during setup, which has run once `stage` and
 * the poll are through.
 */
async function show<Row extends object>(kind: RowKind<Row>, rows: object[] = [], rules: Rules = {}) {
  const trip = reactive({ legs: rows }) as { legs: Leg[] }
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm({ record: trip, ...rules })
      return () => rowList(trip, 'legs', kind as unknown as RowKind<Leg>)
    },
  })
  await expect.poll(() => document.querySelector('.rows')).toBeTruthy()
  return { legs: trip.legs, form }
}

/**
 * The last match is taken because an editor's button can share its name with one below it: with a
 * stop's sheet over a leg's, "保存" has to mean the stop's.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true }).last()
const field = (label: string) => screen.getByLabelText(label).last()
const says = (text: string) => expect.element(screen.getByText(text, { exact: true }).first()).toBeVisible()
const sheets = (count: number) => expect.poll(() => document.querySelectorAll('.fields-sheet').length).toBe(count)
/**
 * Buttons that carry a label are listed by it, the others, such as "新增", by their text.
 */
const acts = () => [...document.querySelectorAll('.rows button')].map(one => one.ariaLabel ?? one.textContent)

function pending<T>() {
  let resolve!: (value: T) => void
  let reject!: (error: Error) => void
  // A promise runs its function at once, so both `resolve` and `reject` are set before `pending`
  // returns.
  const promise = new Promise<T>((...settle) => ([resolve, reject] = settle))
  return { promise, resolve, reject }
}

test('a row is added from its first values, copied under a new id, and removed', async () => {
  const onChange = vi.fn()
  const { legs } = await show({ ...leg, add: () => ({ fare: '5.00' }), can: { copy: true }, onChange })
  await button('新增').click()
  await button('保存').click()
  // The first values bring only a fare. The place is still required, so this save is refused and
  // the sheet stays open.
  await says('请输入地点!')
  await field('地点').fill('汉口')
  await button('保存').click()
  await button('复制路段1').click()
  await button('确定').click()
  await says('路段2')
  const row = { id: expect.any(Number), place: '汉口', fare: '5.00', stops: [] }
  expect(legs).toEqual([row, row])
  const [first, copy] = legs
  expect(copy!.id).not.toBe(first!.id)

  await button('删除路段1').click()
  await button('确定').click()
  await expect.poll(() => legs).toEqual([copy])
  // One call for each change, in order. The rows in it are those of the list itself, and an added
  // row has no `before`.
  expect(onChange.mock.calls.map(([, change]) => change)).toEqual([
    { saved: [first] },
    { saved: [copy], isCopy: true },
    { saved: [], removed: first },
  ])
})

test('a copy may do without its question', async () => {
  await show({ ...leg, can: { copy: true }, words: { copy: false } }, stored('汉口'))
  await button('复制路段1').click()
  await says('路段2')
})

test('a double tap removes one row: the next one lies there by then', async () => {
  const { legs } = await show({ ...leg, words: { remove: false } }, stored('汉口', '孝感', '随州'))
  // Without a question the first tap removes 汉口 at once, and 孝感 moves up under the finger. If the
  // second tap counted, only 随州 would be left.
  await doubleTap(button('删除路段1').element())
  expect(legs.map(({ place }) => place)).toEqual(['孝感', '随州'])
})

test('no editor opens while something speaks against it', async () => {
  await show({ ...leg, mayEdit: () => '请先选择行程' }, stored('汉口'))
  await button('编辑路段1').click()
  await says('请先选择行程')
  await sheets(0)
})

test('an edit, with the rows within the row, is taken whole or not at all', async () => {
  // Takes an entry off the editor's copy. The stored row must keep its `note` when the sheet is
  // closed, and lose it when the sheet is saved.
  const onOpen = (row: Partial<Leg> & { note?: string }) => delete row.note
  const { legs } = await show({ ...leg, onOpen }, [{ id: '7', place: '汉口', stops: null, note: '旧' }])
  const [row] = legs
  for (const end of ['关闭', '保存']) {
    // Checked at the head of both rounds: the second time it proves that closing the sheet left
    // the row alone, although a stop had already been saved into the copy.
    expect(legs).toEqual([{ id: '7', place: '汉口', stops: null, note: '旧' }])
    await button('编辑路段1').click()
    await field('票价').fill('9.5')
    await button('新增经停').click()
    await field('城镇').fill('孝感')
    // Saves the stop's sheet only; the leg's own sheet remains, and `end` decides about everything
    // in it.
    await button('保存').click()
    await sheets(1)
    await button(end).click()
    await sheets(0)
  }
  expect(legs).toEqual([{ id: '7', place: '汉口', fare: '9.50', stops: [{ town: '孝感' }] }])
  // The edit is written into the row that was there, not put in its place.
  expect(legs[0]).toBe(row)
})

test('the editor waits for its check and outlives a refusal; the form waits for what follows', async () => {
  const [checked, followed] = [pending<string>(), pending<() => void>()]
  // Three saves, three outcomes: the first check waits and is then refused, the second objects
  // with a text, and the third answers undefined, which lets the row through.
  const check = vi.fn().mockReturnValueOnce(checked.promise).mockResolvedValueOnce('地点重复')
  const { legs, form } = await show({ ...leg, check, onChange: () => followed.promise }, stored('汉口', '武昌'))
  await button('编辑路段2').click()
  await field('地点').fill('汉阳')
  await button('保存').click()
  // `before` is the row in the list, not the copy being edited, and it is left out of `others`.
  expect(check.mock.calls[0]![1]).toEqual({ before: legs[1], others: [legs[0]] })
  checked.reject(new Refusal('团队没有生产负责人'))
  await says('团队没有生产负责人')
  await button('保存').click()
  await says('地点重复')
  expect(legs[1]!.place).toBe('武昌')

  await button('保存').click()
  await says('汉阳')
  // The row already shows its new place, but the form stays busy until the follow-up has answered
  // its function and that has run.
  expect(form.isBusy.value).toBe(true)
  followed.resolve(() => {})
  await expect.poll(() => form.isBusy.value).toBe(false)
})

test('what follows from a row is written while somebody waits for it, and never later', async () => {
  const reads: ReturnType<typeof pending<() => void>>[] = []
  const total = reactive({ fare: '' })
  const onChange = (rows: Leg[]) => {
    const read = pending<() => void>()
    reads.push(read)
    // Read when the change is made, so the first read remembers 5.00 and the second 9.00. If the
    // first were still written after its wait was cancelled, it would put the old fare over the
    // new one.
    const { fare } = rows[0]!
    return read.promise.then(() => () => void (total.fare = fare))
  }
  const { legs } = await show({ ...leg, onChange }, stored('汉口'))
  async function save(fare: string) {
    await button('编辑路段1').click()
    await field('票价').fill(fare)
    await button('保存').click()
    await expect.poll(() => legs[0]!.fare).toBe(fare)
  }
  await save('5.00')
  await button('取消').click()
  await save('9.00')
  reads[1]!.resolve(() => {})
  await expect.poll(() => total.fare).toBe('9.00')
  reads[0]!.resolve(() => {})
  // Nothing is expected to happen, so there is nothing to poll for: a short pause gives a late
  // write the time to show itself.
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(total.fare).toBe('9.00')
})

test('rows that come at once are filled in on their cards, which keep their state when another goes', async () => {
  const { legs, form } = await show<Leg>({
    name: '路段',
    inPlace: true,
    // Whole rows go straight into the list, so this kind needs neither a `record` nor an editor.
    add: () => stored('汉口', '武昌'),
    fields: row => [fields(row).shown('place', '地点'), fields(row).money('fare', '票价', { required: true })],
    words: { remove: false },
  })
  await button('新增').click()
  await says('武昌')
  expect(form.checkFields()).toBe('请输入票价!')
  // Fills the second card, the last match. The first one stays without its fare, and removing it
  // is what lets the form pass further down.
  await field('票价').fill('3')
  const typedInto = field('票价').element()
  await button('删除路段1').click()
  await expect.poll(() => legs).toMatchObject([{ place: '武昌', fare: '3.00' }])
  // The same element must survive. Had the cards been told apart by their place, the second card
  // would have gone and the first been given its row.
  expect(field('票价').element()).toBe(typedInto)
  expect(form.checkFields()).toBeUndefined()
})

test('an editor’s buttons may have words of their own', async () => {
  await show({ ...leg, words: { save: '更新', close: '取消' } }, stored('汉口'))
  await button('编辑路段1').click()
  await expect.element(button('更新')).toBeVisible()
  await button('取消').click()
  await expect.element(button('更新')).not.toBeInTheDocument()
})

test('a long list holds the form until all its fields can be checked, and follows a new description', async () => {
  const trip = reactive({ label: '票价', legs: stored(...Array<string>(60).fill('汉口')) })
  let form!: ReturnType<typeof useForm>
  let wasBusy: boolean | undefined
  await stage({
    setup() {
      form = useForm({ record: trip })
      // Noted at mounting, since the form may be free again before a poll gets to look.
      onMounted(() => (wasBusy = form.isBusy.value))
      return () => {
        // Read while rendering, so a new label gives the list a new description, which then has to
        // reach all sixty cards.
        const { label } = trip
        return rowList(trip, 'legs', {
          name: '路段',
          inPlace: true,
          // Only the last row requires its fare, so the message can't come up before the form
          // knows the fields of the last card.
          fields: row => [fields(row).text('fare', label, { required: row.id === '59' })],
        })
      }
    },
  })
  await expect.poll(() => wasBusy).toBe(true)
  await expect.poll(() => form.isBusy.value).toBe(false)
  expect(form.checkFields()).toBe('请输入票价!')
  trip.label = '运费'
  await expect.poll(form.checkFields).toBe('请输入运费!')
})

/**
 * The first row may be edited and therefore isn't offered for viewing; the second may not, and
 * falls back to `view`.
 */
const byRow = { edit: (row: Leg) => row.place === '汉口', remove: false, add: false, view: true }

// The third column is what the form leaves editable, undefined being no limit. Opening `legs`
// opens the whole list; `legs.fare` allows editing but no adding, removing or copying, even with
// `copy` granted; a bare `fare` is a field of the record itself and opens nothing in the rows.
test.each<[string, RowKind<Leg>['can'], string[] | undefined, string[]]>([
  ['by row', byRow, undefined, ['编辑路段1', '查看路段2']],
  ['a node that opens the list', {}, ['legs'], ['编辑路段1', '删除路段1', '编辑路段2', '删除路段2', '新增']],
  ['a node that opens one field', { copy: true }, ['legs.fare'], ['编辑路段1', '编辑路段2']],
  ['a node that opens a namesake', { view: true }, ['fare'], ['查看路段1', '查看路段2']],
])('what may be done: %s', async (_, can, editable, expected) => {
  await show({ ...leg, can }, stored('汉口', '武昌'), { editable: () => editable })
  expect(acts()).toEqual(expected)
})

test('an empty list may say so in words of its own', async () => {
  await show({ ...leg, words: { none: '尚未出发' } })
  await says('尚未出发')
})

test('a word may stand in place of the pen', async () => {
  await show({ ...leg, words: { edit: '完善' } }, stored('汉口'))
  await expect.element(button('完善路段1')).toHaveTextContent('完善')
})

test('a row that is viewed is locked throughout', async () => {
  await show({ ...leg, can: { edit: false, view: true } }, stored('汉口'))
  await button('查看路段1').click()
  await expect.element(field('地点')).toHaveAttribute('aria-readonly', 'true')
  expect(screen.getByRole('dialog').getByRole('button').elements()).toEqual([button('关闭').element()])
})

// The place is empty too, and its own rule requires it, but it is locked here: neither the form
// nor the editor asks for it, and the row can be saved with the fare alone.
test('a node asks every row for what it requires, and opens that alone', async () => {
  const paths = () => ['legs.fare']
  const { form } = await show(leg, stored(''), { editable: paths, required: paths })
  expect(form.checkFields()).toBe('请输入票价!')
  await button('编辑路段1').click()
  await expect.element(field('地点')).toHaveAttribute('aria-readonly', 'true')
  await field('票价').fill('1')
  await button('保存').click()
  await sheets(0)
  expect(form.checkFields()).toBeUndefined()
})

test('cards show texts for ids and codes, and many rows ask once', async () => {
  const user = await signIn(origin, 'zhoumin')
  const { userInfo } = (await user.get('/api/erpmng/sys/oauth/userInfo')).result
  const row = { who: userInfo.empId, where: userInfo.deptId, shared: 0, kind: 'k1', to: '340104', password: 'hush' }
  // Counts its calls: twenty rows with the same dropdown must share one request.
  const kinds = vi.fn(async () => ({ success: true, code: 200, message: '', result: [{ id: 'k1', name: '高铁' }] }))
  const kind: RowKind<typeof row> = {
    name: '路段',
    fields(row) {
      const f = fields(row)
      return [
        f.pick('who', '人员', persons),
        f.department('where', '部门'),
        f.radio('shared', '拼车', 'YES_OR_NO'),
        f.dropdown('kind', '交通', kinds, { text: 'name' }),
        f.region('to', '到达'),
        f.secret('password', '口令'),
      ]
    },
  }
  await show(
    kind,
    Array.from({ length: 20 }, () => ({ ...row })),
  )
  const texts = () => [...document.querySelectorAll('.row-card:last-of-type dd')].map(one => one.textContent)
  // The number 0 is a code with a text, not an empty field, and the secret's four letters come out
  // as six dots.
  await expect.poll(texts).toEqual(['周敏', expect.stringMatching(/部/), '否', '高铁', '安徽省合肥市蜀山区', '••••••'])
  expect(kinds).toHaveBeenCalledOnce()
})
