/*
 * Runs a list page in the browser against five shops in memory, of which three are in the first
 * tab and two in the second. `show` mounts the page with whatever a test changes in its
 * definition, and the helpers then compare the card titles and tab labels with what is expected.
 * The tests cover how keyword, filter and tabs narrow the rows, and which taps reach a card or its
 * buttons while a search is starting.
 */
import { h } from 'vue'
import { stage } from '#tests/stage'
import { expect, test, vi } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { Refusal } from '@/api/request'
import { fields } from '@/fields'
import { pressBack } from '@/platform'
import type { PageAsked } from '@/utils/usePagedList'
import { listPage, type Asked, type ListDefinition } from '.'

type Shop = { name: string; town: string; state: number }
type StateTab = { title: string; state: number }

class Filter {
  town = ''
}

const shops: Shop[] = [
  { name: '甲店', town: '合肥', state: 2 },
  { name: '乙店', town: '芜湖', state: 2 },
  { name: '丙店', town: '合肥', state: 2 },
  { name: '丁店', town: '芜湖', state: 1 },
  { name: '戊店', town: '合肥', state: 1 },
]

/**
 * Serves as both list and count. A filter without a town lets all towns pass, but an empty town
 * would match no shop, so this relies on empty entries being left out of the filter.
 */
async function read(_: PageAsked, { tab, keyword, filter }: Asked<StateTab, Filter>) {
  const records = shops
    .filter(({ name, town, state }) => state === tab.state && name.includes(keyword) && town === (filter.town ?? town))
    .map(shop => ({ ...shop, id: shop.name }))
  return { success: true, code: 200, message: '', result: { records, total: records.length, current: 1, pages: 1 } }
}

const filter = { record: Filter, fields: (filter: Filter) => [fields(filter).text('town', '城市')] }

/**
 * What a test passes replaces a whole key and isn't merged into it, which is why tests spread
 * `filter` when they add to it. It returns once the first tab's rows are drawn.
 */
async function show(more: Partial<ListDefinition<Shop, StateTab, Filter>> = {}) {
  const page = listPage({
    search: '请输入店名',
    tabs: [
      { title: '已审核', state: 2 },
      { title: '审核中', state: 1 },
    ],
    filter,
    list: read,
    count: read,
    title: shop => shop.name,
    card: shop => [['状态', shop.state]],
    ...more,
  })
  await stage(() => h(page))
  await lists('甲店', '乙店', '丙店')
}

/**
 * Answers a function, so that polling reads the document afresh at each try.
 */
const texts = (selector: string) => () => [...document.querySelectorAll(selector)].map(one => one.textContent!.trim())
const lists = (...names: string[]) => expect.poll(texts('.list-card h3')).toEqual(names)
const counts = (...titles: string[]) => expect.poll(texts('[role=tab]')).toEqual(titles)
const tap = (name: string) => screen.getByRole('button', { name }).first().click()
const turnTo = (name: string) => screen.getByRole('tab', { name }).click()

async function search(text: string) {
  await screen.getByRole('searchbox').fill(text)
  await userEvent.keyboard('{Enter}')
}

test('keyword and confirmed filter narrow every tab, and a recount leaves the narrowed total', async () => {
  await show({
    filter: { ...filter, resetsSearch: true },
    // This count ignores the filter, so for the first tab it would say 3 where the filtered list
    // says 2.
    count: (page, asked) => read(page, { ...asked, filter: {} }),
    actions: (_, { recount }) => [['重数', recount]],
  })
  await counts('已审核(3)', '审核中(2)')
  await tap('筛选')
  await screen.getByLabelText('城市').fill('合肥')
  // The town has been typed but not confirmed, so this search still brings shops from both towns.
  await search('店')
  await lists('甲店', '乙店', '丙店')
  await tap('确定')
  await lists('甲店', '丙店')
  await tap('重数')
  // The listed tab keeps the 2 of its own list, although the recount would give 3.
  await counts('已审核(2)', '审核中(2)')

  await search('甲')
  await turnTo('审核中')
  await lists()
  // No shop under review has 甲 in its name, and a total of 0 leaves the title bare.
  await counts('已审核(1)', '审核中')
  await screen.getByRole('searchbox').fill('乙')
  // The reset drops the typed 乙 along with the town; had it been searched for, no row would be
  // left.
  await tap('重置')
  await lists('丁店', '戊店')
  await expect.element(screen.getByRole('searchbox')).toHaveValue('')
})

test('tabs that are apart keep their own filters and drop the keyword', async () => {
  await show({ tabsApart: true, filter: { ...filter, sheet: true } })
  await search('丙')
  await tap('筛选')
  await screen.getByLabelText('城市').fill('合肥')
  await tap('确 定')
  await lists('丙店')
  await tap('筛选')
  await screen.getByLabelText('城市').fill('芜湖')
  // Going back closes the sheet without confirming, so 芜湖 is dropped and the confirmed 合肥 is there
  // again.
  pressBack()
  await tap('筛选')
  await expect.element(screen.getByLabelText('城市')).toHaveValue('合肥')
  await tap('确 定')
  await lists('丙店')
  await turnTo('审核中')
  await lists('丁店', '戊店')
  await turnTo('已审核')
  // The town is still in force in this tab but the keyword 丙 is gone, so 甲店 is back.
  await lists('甲店', '丙店')
})

test('a card opens by a tap, but not by its arrow or its buttons', async () => {
  const open = vi.fn()
  const refuse = () => Promise.reject(new Refusal('无权审核'))
  const list = vi.fn(read)
  await show({
    open,
    list,
    more: shop => [['城市', shop.town]],
    actions: (_, { refresh }) => [false, ['审核', refuse], ['重读', refresh]],
  })
  await tap('展开')
  await expect.element(screen.getByText('合肥')).toBeVisible()
  await tap('重读')
  // The first reading and the one just asked for. The frame after it lets the new rows be drawn,
  // so that the next line proves the card has stayed unfolded.
  await expect.poll(() => list.mock.settledResults).toHaveLength(2)
  await new Promise(requestAnimationFrame)
  await expect.element(screen.getByText('合肥')).toBeVisible()
  await tap('审核')
  await expect.element(screen.getByText('无权审核')).toBeVisible()
  expect(open).not.toHaveBeenCalled()
  await screen.getByText('乙店').click()
  expect(open.mock.calls).toMatchObject([[{ name: '乙店' }, { tab: { state: 2 } }]])
})

test('the tap that leaves the search box still finds what it was meant for', async () => {
  const open = vi.fn()
  await show({ open })
  await screen.getByRole('searchbox').fill('丙')
  // This one tap both starts the search for 丙 and opens 乙店, a card that the search then removes.
  await screen.getByText('乙店').click()
  await lists('丙店')
  expect(open.mock.calls).toMatchObject([[{ name: '乙店' }, {}]])
})

test('but a button that asks something only on a card that has what was typed', async () => {
  const audit = vi.fn()
  await show({ actions: ({ name }) => [['审核', () => audit(name)]] })
  const press = (index: number) => screen.getByRole('button', { name: '审核' }).nth(index).click()
  await screen.getByRole('searchbox').fill('丙')
  // The first button belongs to 甲店, which doesn't contain 丙: the tap only starts the search.
  await press(0)
  await lists('丙店')
  expect(audit).not.toHaveBeenCalled()
  await press(0)
  await search('')
  await lists('甲店', '乙店', '丙店')
  await screen.getByRole('searchbox').fill('乙')
  // The second card is 乙店, which does contain the typed 乙, so the same tap searches and audits.
  await press(1)
  await lists('乙店')
  expect(audit.mock.calls).toEqual([['丙店'], ['乙店']])
})

test('nor does a double tap that leaves the box reach the row that the search brings', async () => {
  const audit = vi.fn()
  await show({ actions: ({ name }) => [['审核', () => audit(name)]] })
  const box = screen.getByRole('searchbox')
  // The place is measured before the search, because 丙店 will have its button there afterwards.
  const { x, y } = screen.getByRole('button', { name: '审核' }).first().element().getBoundingClientRect()
  const start = performance.now()
  function tap(later: number) {
    for (const type of ['mousedown', 'mouseup', 'click']) {
      const event = new MouseEvent(type, { bubbles: true, detail: 1, clientX: x + 20, clientY: y + 20 })
      // The stamps are set by hand, so that the taps lie 300 and 700 ms after the first however
      // long the search takes.
      Object.defineProperty(event, 'timeStamp', { value: start + later })
      // The target is looked up for each event, as the rows under the point may have changed since
      // the last.
      document.elementFromPoint(x + 20, y + 20)!.dispatchEvent(event)
      // A dispatched mousedown doesn't move the focus as a real one would, so the box is left by
      // hand.
      if (type === 'mousedown') (box.element() as HTMLElement).blur()
    }
  }
  await box.fill('丙')
  tap(0)
  await lists('丙店')
  tap(300)
  expect(audit).not.toHaveBeenCalled()
  await new Promise(done => setTimeout(done, 400))
  tap(700)
  expect(audit).toHaveBeenCalledExactlyOnceWith('丙店')
})

test('the keyboard’s own button searches, also after a long press in the box', async () => {
  await show({})
  const box = screen.getByRole('searchbox')
  await box.fill('丙')
  // A press of the secondary button with no click after it stands for the long press; Enter must
  // still search.
  box.element().dispatchEvent(new MouseEvent('mousedown', { bubbles: true, button: 2 }))
  await userEvent.keyboard('{Enter}')
  await lists('丙店')
})

test('a count that comes late moves no tab', async () => {
  let arrive = () => {}
  const late = new Promise<void>(resolve => (arrive = resolve))
  // The counts are held back until `arrive` is called, so the tabs are first measured without
  // numbers and then compared with them.
  await show({ count: (...asked) => late.then(() => read(...asked)) })
  const places = () => [...document.querySelectorAll('[role=tab]')].map(tab => tab.getBoundingClientRect().toJSON())
  const before = places()
  arrive()
  await counts('已审核(3)', '审核中(2)')
  expect(places()).toEqual(before)
})
