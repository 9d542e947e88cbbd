/*
 * Uses the pickers for dictionaries and records as a user would, and checks both what a field
 * shows and what is stored. The fields are staged on a small bill or value of their own, then
 * tapped, and the choice is confirmed or abandoned. Trouble with the server comes in two ways:
 * `control` has requests cut or answered with a given body until it is cleared after the test, and
 * a spy on `fetch` delays or loses them within the browser.
 */
import { h, reactive, ref } from 'vue'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { erpPurchaseCannibalizeApi } from '@/api'
import { fields } from '@/fields'
import { goBack, openPage } from '@/platform'
import { control, received, stage } from '#tests/stage'
import { NOT_READ } from '../input/notRead'
import QDictSelect from './qDictSelect.vue'
import QSelectInputTagMultiPopup from './qSelectInputTagMultiPopup.vue'

const button = (name: string) => screen.getByRole('button', { name })
const tick = (name: string) => screen.getByRole('checkbox', { name, exact: true }).click()
/**
 * A popup on its way out still holds its "确认". Waiting until there is none keeps the next tap from
 * meeting two of them.
 */
const settle = () => vi.waitFor(() => expect(button('确认').elements()).toHaveLength(0))

/** Dictionaries stay on their way until the answered function is called, however long the taps before it take. */
function holdDictionaries() {
  // Kept from before the spy, since held requests go out through it in the end.
  const { fetch } = window
  const held: Promise<unknown>[] = []
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  const spy = vi.spyOn(window, 'fetch').mockImplementation((url, options) => {
    // Whatever is not a dictionary goes out at once, so the rest of a page loads as usual.
    if (!String(url).includes('DictItems')) return fetch(url, options)
    const answer = released.then(() => fetch(url, options))
    // Attached before the answer is handed out, so the clone is taken while the body is still
    // unread. Reading it to its end lets the answered function wait for whole bodies, and the
    // field can still read the original.
    held.push(answer.then(response => response.clone().text()))
    return answer
  })
  // For a test that fails before it lets the answers go.
  onTestFinished(() => spy.mockRestore())
  return async () => {
    // A test that has held nothing would pass without showing anything.
    expect(held).not.toEqual([])
    spy.mockRestore()
    release()
    await Promise.all(held)
  }
}

// Keeps cuts and made-up answers from reaching the next test.
afterEach(() => control('clear'))

test('several entries are kept from the last to the first, and an abandoned choice is forgotten', async () => {
  const bill = reactive({ yzlx: '1' })
  const f = fields(bill)
  await stage(() => f.dicts('yzlx', '印章类型', 'yzlx_type'))
  await button('印章类型 公章').click()
  await tick('财务专用章')
  await button('取消').click()
  await settle()
  await button('印章类型').click()
  await expect.element(screen.getByRole('checkbox', { name: '财务专用章' })).not.toBeChecked()
  await tick('合同专用章')
  await button('确认').click()
  await expect.element(button('印章类型 合同专用章,公章')).toBeVisible()
  // The bill held 1 and the tick added 2, which now stands first. The 3 that was ticked before
  // "取消" is not among them.
  expect(bill.yzlx).toBe('2,1')
})

test('with `inTapOrder` they are kept as they were ticked, and shown as the dictionary has them', async () => {
  const bill = reactive({ yzlx: '2' })
  await stage(() => fields(bill).dicts('yzlx', '印章类型', 'yzlx_type', { inTapOrder: true }))
  await button('印章类型 合同专用章').click()
  await tick('公章')
  await tick('财务专用章')
  await button('确认').click()
  await expect.element(button('印章类型 公章,合同专用章,财务专用章')).toBeVisible()
  // 2 was stored, then 1 and 3 were ticked, and this order is kept, while the button above names
  // them as 1, 2, 3.
  expect(bill.yzlx).toBe('2,1,3')
})

test('a value that follows every tick is put back by "取消"', async () => {
  const yzlx = ref('1')
  await stage(() =>
    h(QSelectInputTagMultiPopup, {
      dictName: 'yzlx_type',
      value: yzlx.value,
      'onUpdate:value': to => (yzlx.value = to),
    }),
  )
  await button('公章').click()
  await tick('合同专用章')
  // The value has changed before anything is confirmed, so "取消" has to bring back the one from the
  // time of opening.
  expect(yzlx.value).toBe('1,2')
  await button('取消').click()
  await vi.waitFor(() => expect(yzlx.value).toBe('1'))
})

test('"请选择" empties a field that may be empty', async () => {
  const heard = vi.fn()
  const value = ref<string | number>(1)
  await stage(() =>
    h(QDictSelect, {
      dictName: 'YES_OR_NO',
      isDeselect: true,
      placeholder: '请选择是否',
      value: value.value,
      onChange: heard,
      'onUpdate:value': to => (value.value = to),
    }),
  )
  await button('是').click()
  await screen.getByText('请选择', { exact: true }).click()
  await button('确认').click()
  // Told once, and as an empty text, not as null or undefined.
  await vi.waitFor(() => expect(heard).toHaveBeenCalledExactlyOnceWith(''))
  await expect.element(button('请选择是否')).toBeVisible()
})

test('a drop-down of sub-categories reads those of the chosen category', async () => {
  const { queryProvisionBroadList, queryProvisionSmallList } = erpPurchaseCannibalizeApi
  const bill = reactive({ broad: '', small: '' })
  const f = fields(bill)
  // Rendered anew whenever the bill changes, so `query` and `locked` of the second field follow
  // the category chosen in the first.
  await stage(() => [
    f.dropdown('broad', '物料类别', queryProvisionBroadList, { text: 'categoryName', onPick: () => (bill.small = '') }),
    f.dropdown('small', '物料小类', queryProvisionSmallList, {
      text: 'categoryName',
      query: { parentId: bill.broad },
      locked: !bill.broad && '请先选择物料类别',
    }),
  ])
  await button('物料类别').click()
  // Confirmed without turning the wheel: the entry that it stands on is taken.
  await button('确认').click()
  await settle()
  await button('物料小类').click()
  await button('确认').click()
  await vi.waitFor(() => expect(bill.small).toMatch(/^\d+$/))
  const reads = await received('queryChildrenByParentId')
  // Exactly one read, with the chosen id: none went out while the category was still empty.
  expect(reads.map(({ query }) => query)).toEqual([{ parentId: bill.broad }])
})

test('a locked drop-down names a value that the page sets later', async () => {
  const { queryProvisionBroadList } = erpPurchaseCannibalizeApi
  const bill = reactive({ broad: '' })
  const f = fields(bill)
  await stage(() => f.dropdown('broad', '物料类别', queryProvisionBroadList, { text: 'categoryName', readonly: true }))
  const { result } = await queryProvisionBroadList({})
  // Set once the field is on the stage, so its text has to follow the value without a tap.
  bill.broad = result[0]!.id
  await expect.element(screen.getByRole('textbox', { name: '物料类别' })).toHaveTextContent(result[0]!.categoryName)
})

test('an entry that is tapped as soon as its wheel has come is the one that is confirmed', async () => {
  const arrive = holdDictionaries()
  const bill = reactive({ isFree: '' })
  await stage(() => fields(bill).dict('isFree', '是否关联项目', 'YES_OR_NO'))
  await button('是否关联项目').click()
  // The wheel comes a second later, and no time passes from then on.
  const stands = vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000)
  onTestFinished(() => stands.mockRestore())
  await arrive()
  const entries = screen.getByRole('button', { name: /^[是否]$/ })
  await expect.poll(() => entries.elements()).toHaveLength(2)
  // The last entry, as a wheel without a stored value might stand on the first one anyway: only
  // this shows that the click was taken.
  const last = entries.last().element()
  // Dispatched by hand as soon as the entries are found; `detail: 1` makes it count as a finger's
  // click.
  last.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
  await button('确认').click()
  await expect.element(button(`是否关联项目 ${last.textContent}`)).toBeVisible()
})

test('entries that come late open for the latest tap alone, and on no other page', async () => {
  // Assigned again below: each call holds only the requests made after it, and its function lets
  // go of those alone.
  let arrive = holdDictionaries()
  const bill = reactive({ isFree: '', projectYear: '' })
  const f = fields(bill)
  await stage(() => [f.dict('isFree', '是否关联项目', 'YES_OR_NO'), f.dict('projectYear', '归属年度', 'yjgsnd')])
  await button('是否关联项目').click()
  // A spinner takes the arrow's place.
  await userEvent.click(document.querySelectorAll('.input__icon')[1]!)
  await expect.element(button('归属年度')).toHaveAttribute('aria-busy', 'true')
  await arrive()
  await expect.element(screen.getByText('请选择归属年度').last()).toBeVisible()
  // A locator that finds two buttons fails, so this also shows that the field tapped first has
  // opened nothing.
  await expect.element(button('确认')).toBeVisible()
  await button('取消').click()
  await settle()

  // The field on the other page gets its entries only after the user has gone back.
  arrive = holdDictionaries()
  openPage('/pages/docManage/noticeAnnounceList')
  await button('类别').click()
  goBack()
  await arrive()
  // There is nothing to wait for when no popup comes, so one that came wrongly is given a fixed
  // time to appear.
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(button('确认').elements()).toHaveLength(0)
})

test('entries that come late hold up nobody, and open nothing for who has gone on to another field', async () => {
  const arrive = holdDictionaries()
  const bill = reactive({ isFree: '', remark: '' })
  const f = fields(bill)
  await stage(() => [f.dict('isFree', '是否关联项目', 'YES_OR_NO'), f.text('remark', '备注')])
  await button('是否关联项目').click()
  await expect.element(button('是否关联项目')).toHaveAttribute('aria-busy', 'true')
  // Going on to this field takes back the wish to open the first one, whose entries are still
  // held.
  await screen.getByLabelText('备注').click()
  await screen.getByLabelText('备注').fill('加急')
  await arrive()
  // The field is no longer busy, so its entries have been dealt with. Only now does a missing
  // popup mean something.
  await expect.element(button('是否关联项目')).not.toHaveAttribute('aria-busy')
  expect(button('确认').elements()).toHaveLength(0)
})

test('a tap waits for the entries on their way; when they get lost the field says so, and the next tap asks again', async () => {
  const { fetch } = window
  const isAsked = (url: unknown) => String(url).includes('DictItems')
  let lose = () => {}
  // One promise for all dictionary requests: they stay open until `lose` is called and then fail
  // with a `TypeError`, as `fetch` does without a network.
  const lost = new Promise<Response>((_, reject) => (lose = () => reject(new TypeError('lost'))))
  const spy = vi
    .spyOn(window, 'fetch')
    .mockImplementation((url, options) => (isAsked(url) ? lost : fetch(url, options)))
  onTestFinished(() => spy.mockRestore())
  await stage(() => fields(reactive({ level: '' })).dict('level', '公司级别', 'company_level'))
  const field = screen.getByLabelText('公司级别')
  await field.click()
  await expect.element(field).toHaveAttribute('aria-busy', 'true')
  lose()
  await expect.element(screen.getByText('网络异常，请稍后重试')).toBeVisible()
  await expect.element(field).toHaveTextContent(NOT_READ)
  // The tap has joined the request that was already on its way and sent none of its own.
  expect(spy.mock.calls.filter(([url]) => isAsked(url))).toHaveLength(1)
  // From here on requests get through, so the next tap can bring the entries.
  spy.mockRestore()
  await field.click()
  await expect.element(button('确认')).toBeVisible()
})

test('without a connection fields show the codes that they hold, and one tap brings all entries', async () => {
  // Often enough for the first reads of all three fields and for the new try that the tap below
  // makes.
  await control('cut', '*ictItems*', { times: 99 })
  const bill = reactive({ kind: '1', level: '2', teams: '2,1' })
  const f = fields(bill)
  await stage(() => [
    f.radio('kind', '商户类型', 'official_type'),
    f.dict('level', '公司级别', 'company_level'),
    f.dicts('teams', '团队类型', 'team_type'),
  ])
  await expect.element(button('公司级别 2')).toBeVisible()
  await expect.element(button('团队类型 2,1')).toBeVisible()
  await expect.element(button('加载失败，点击重试')).toBeVisible()
  await button('公司级别').click()
  // The tap has asked again, and the code is back once that is lost, too.
  await expect.element(button('公司级别 2')).toBeVisible()
  await expect.element(button('公司级别')).not.toHaveAttribute('aria-busy')
  // A failed read must not pass for a dictionary without entries.
  expect(screen.getByText('暂无数据').elements()).toHaveLength(0)

  await control('clear')
  // Tapped on the radio field alone, yet the other two get their names from it as well.
  await button('加载失败，点击重试').click()
  await expect.element(screen.getByRole('radio', { name: '正式供应商', exact: true })).toBeChecked()
  await expect.element(button('公司级别 一级子公司')).toBeVisible()
  await expect.element(button('团队类型 生产团队,经营团队')).toBeVisible()
})

test('"-1" is a code like any other, and a dictionary that comes as null has no entries', async () => {
  // Tells of success although it is sent through `refuse`, which serves here to put a chosen body
  // in place of the server's.
  const answer = (result: unknown) => ({ body: { success: true, code: 200, message: '', result } })
  await control('refuse', '*ictItems/grade', answer([{ value: '-1', text: '不合格', title: '不合格' }]))
  await control('refuse', '*ictItems/nothing', answer(null))
  const bill = reactive({ grade: '', kind: '1' })
  const f = fields(bill)
  await stage(() => [f.dict('grade', '等级', 'grade'), f.dict('kind', '种类', 'nothing')])
  await button('等级').click()
  await button('确认').click()
  await settle()
  // Confirmed as the wheel stood: the only entry is stored and not mistaken for no choice.
  expect(bill.grade).toBe('-1')
  await button('种类').click()
  await expect.element(screen.getByText('暂无数据')).toBeVisible()
})

test('a stored value that the rows at hand no longer offer keeps its text', async () => {
  // The rows below offer only 6, so the text for 8 can come from nowhere but `kind_dictText`,
  // which lies beside the value.
  const f = fields(reactive({ kind: 8, kind_dictText: '项目部对外发文' }))
  const screen = await stage(() => f.dropdown('kind', '文件类别', [{ id: 6, name: '其他' }], { text: 'name' }))
  await expect.element(screen.getByText('项目部对外发文')).toBeVisible()
})

test('a drop-down whose records are refused keeps the stored text, and may say so in place of opening', async () => {
  const f = fields(reactive({ kind: '8', kind_dictText: '实验耗材' }))
  // Refused without a throw: the promise resolves, with `success: false` and an empty list.
  const refused = async () => ({ success: false, code: 500, message: '', result: [] as { name: string }[] })
  // With `none` the tap brings this text in place of a popup without entries.
  await stage(() => f.dropdown('kind', '采购大类', refused, { text: 'name', none: '暂无数据' }))
  await button('采购大类').click()
  await expect.element(screen.getByText('暂无数据')).toBeVisible()
  await expect.element(screen.getByText('实验耗材')).toBeVisible()
  expect(button('确认').elements()).toHaveLength(0)
})

test('a stored value that a refusal leaves without any text does not look unchosen', async () => {
  const refused = async () => ({ success: false, code: 500, message: '', result: [] as { name: string }[] })
  // This time there is no `kind_dictText` to fall back on. The field has to say that loading
  // failed, since a mere placeholder would look as if nothing were stored.
  await stage(() => fields({ kind: '8' }).dropdown('kind', '采购大类', refused, { text: 'name' }))
  await expect.element(screen.getByText('加载失败')).toBeVisible()
})
