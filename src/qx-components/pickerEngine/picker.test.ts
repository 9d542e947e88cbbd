/*
 * Drives the pickers as a user would, in a browser: a form field over a reactive record is staged
 * and tapped, cards are ticked and confirmed, and then the record, the callbacks and the shown
 * title are checked. `control` steers the answers of a single server path (refused, cut off, held
 * back or replaced), so it has to be called before the tap or the value change that sets off the
 * read. `received` gives the requests that have arrived at a path. Confirming runs through
 * `readChosen`, and the title beside the id through `useRecordTitle`, so a failing test usually
 * points to one of these two.
 */
import { nextTick, reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { fields } from '@/fields'
import { pageFiles } from '@/pages'
import { currentRoute, goBack, online, openPage, usePage } from '@/platform'
import { control, received, release, stage } from '#tests/stage'
import { NOT_READ } from '../input/notRead'
import { companies, companiesPopup, contracts, persons, personsPopup, seals, teams } from '../pickers'

/**
 * Cards are radios where one record may be chosen and checkboxes where several may, so one locator
 * serves both. The name matches in part: `linhao` finds a card that shows more than that.
 */
const card = (text: string) =>
  screen.getByRole('radio', { name: text }).or(screen.getByRole('checkbox', { name: text }))
const confirm = () => screen.getByRole('button', { name: '确定', exact: true }).click()
/**
 * The confirm button is gone only once the page or popup has closed, which happens after the
 * chosen records have been read. `vi.waitFor` repeats the check until it stops throwing.
 */
const settle = () => vi.waitFor(() => expect(screen.getByRole('button', { name: '确定' }).elements()).toHaveLength(0))
const field = (label: string) => screen.getByRole('button', { name: label })

test('a page picker searches, refuses an empty choice, and hands the whole record to its field', async () => {
  const bill = reactive({ teamId: '', teamYear: '' })
  const f = fields(bill)
  await stage(() =>
    f.pick('teamId', '所属团队', teams, { query: { tdlx: 3 }, onPick: team => (bill.teamYear = team.tdnd ?? '') }),
  )
  await field('所属团队').click()
  // Nothing is ticked yet, so this must give the message and leave the picker open; the search
  // below goes on in it.
  await confirm()
  await expect.element(screen.getByText('请选择数据')).toBeVisible()

  await screen.getByRole('searchbox').fill('工程设计核算')
  // `requestSubmit` fires the form's submit event as Enter would, whereas `submit()` would bypass
  // its listeners.
  screen.getByRole('searchbox').element().closest('form')!.requestSubmit()
  await card('工程设计核算二组').click()
  await confirm()
  await expect.element(field('所属团队 工程设计核算二组')).toBeVisible()
  // Three ways lead here: the field stores the id, `onPick` copies `tdnd` into `teamYear`, and the
  // title is kept beside the id under the `_dictText` key.
  expect(bill).toMatchObject({
    teamId: expect.stringMatching(/^1\d+/),
    teamYear: expect.stringMatching(/^20/),
    teamId_dictText: '工程设计核算二组',
  })

  const lists = await received('erpOmcTeamManager/list2')
  // The last request is the one of the search. The number 3 given by the field arrives as the text
  // "3", and the typed name joins the filters instead of replacing them.
  expect(lists.at(-1)!.query).toMatchObject({
    auditStatus: '2',
    tdlx: '3',
    queryType: 'children',
    teamType: '1',
    tdmc: '工程设计核算',
    pageNo: '1',
  })
})

test('a popup picker keeps what was chosen before, in the order of the taps', async () => {
  const bill = reactive({ helpers: '' })
  const names: string[][] = []
  const f = fields(bill)
  await stage(() =>
    f.pick('helpers', '参与人员', personsPopup, {
      multi: true,
      // With `multi` the callback gets a list, even when a single person was chosen.
      onPick: people => names.push(people.map(person => person.realname)),
    }),
  )
  const search = async (text: string) => {
    await screen.getByRole('searchbox').fill(text)
    screen.getByRole('searchbox').element().closest('form')!.requestSubmit()
  }
  await field('参与人员').click()
  await search('林浩')
  await card('linhao').click()
  await confirm()
  await settle()
  // The field's accessible name contains the title, so finding it by label and name also proves
  // that the first choice is shown.
  await field('参与人员 林浩').click()
  await search('周敏')
  await card('zhoumin').click()
  await confirm()
  await settle()
  expect(bill).toMatchObject({ helpers_dictText: '林浩,周敏' })
  // The second choice hands on both people although only 周敏 was tapped this time. `readChosen`
  // goes by the order of the keys, and the key that was there before comes first.
  expect(names).toEqual([['林浩'], ['林浩', '周敏']])
  expect(bill.helpers.split(',')).toHaveLength(2)
})

test('the tap that leaves the search box ticks only a card that has what was typed', async () => {
  const bill = reactive({ companyId: '' })
  await stage(() => fields(bill).pick('companyId', '申请公司', companies))
  await field('申请公司').click()
  const cards = screen.getByRole('radio')
  await cards.first().click()
  // These are the names on the first two cards: the first is ticked, the second serves as a search
  // text that the ticked card doesn't have.
  const [chosen, other] = cards.elements().map(one => one.querySelector('.record-lines__name')!.textContent)

  // A label is on every card.
  await screen.getByRole('searchbox').fill('公司级别')
  // Leaving the box with a changed text starts the search, and the same tap lands on a card. The
  // typed text is a label, not a value of that card, so the tap must not tick it.
  await cards.nth(1).click()
  await expect.element(screen.getByText('暂无数据')).toBeVisible()
  await screen.getByRole('searchbox').fill('')
  await userEvent.keyboard('{Enter}')
  // With the full list back, the first card is still ticked, which shows that the tap above
  // changed nothing.
  await expect.element(cards.first()).toBeChecked()

  await screen.getByRole('searchbox').fill(other!)
  await cards.nth(2).click()
  // Wait for the narrowed list first: `expect.element` needs exactly one match, and the check
  // below would otherwise meet several cards.
  await expect.poll(() => cards.elements()).toHaveLength(1)
  await expect.element(cards).not.toBeChecked()

  await screen.getByRole('searchbox').fill(chosen!)
  // The list still holds only the card of `other` at this moment. Had this tap ticked it, the
  // field would end up with that name instead of `chosen`.
  await cards.first().click()
  await expect.poll(() => cards.element().textContent).toContain(chosen)
  await confirm()
  await expect.element(field(`申请公司 ${chosen}`)).toBeVisible()
})

test('leaving without a choice, a refusal by the form and a failed read change nothing', async () => {
  const bill = reactive({ companyId: '' })
  const accept = vi.fn(() => false)
  const onPick = vi.fn()
  const f = fields(bill)
  await stage(() => f.pick('companyId', '申请公司', companies, { accept, onPick }))
  await field('申请公司').click()
  await card('柯湾水务工程有限公司').click()
  goBack()
  await settle()
  // Going back makes `pickRecords` resolve to undefined, so there is no choice to put before the
  // form.
  expect(accept).not.toHaveBeenCalled()

  await field('申请公司').click()
  await card('柯湾水务工程有限公司').click()
  // One read is refused: the first confirm fails and keeps the page open with its tick, and the
  // second one gets through to `accept`.
  await control('refuse', 'erpCompanyFiles/queryById', { message: '查询超时' })
  await confirm()
  await expect.element(screen.getByText('查询超时')).toBeVisible()
  expect(currentRoute()).toBe('/pages/common/selectCompany')
  await confirm()
  await settle()
  expect(accept).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ fileName: '柯湾水务工程有限公司' }))
  expect([bill.companyId, onPick.mock.calls]).toEqual(['', []])
})

test('a field whose picker was left before it had loaded can be tapped again', async () => {
  const file = Object.keys(pageFiles).find(name => name.startsWith(`.${companies.page}.`))!
  const load = pageFiles[file]!
  // A promise that never settles keeps the page loading for as long as the test wants. `pageFiles`
  // is shared, so the real loader must be put back before the second tap.
  pageFiles[file] = () => new Promise(() => {})
  await stage(() => fields({ companyId: '' }).pick('companyId', '申请公司', companies))
  await field('申请公司').click()
  goBack()
  pageFiles[file] = load
  await new Promise(resolve => setTimeout(resolve, 400))
  await field('申请公司').click()
  expect(currentRoute()).toBe(companies.page)
})

test('what is ticked while "确定" is on its way is not shown as chosen', async () => {
  const bill = reactive({ companyId: '' })
  await stage(() => fields(bill).pick('companyId', '申请公司', companies))
  await field('申请公司').click()
  await screen.getByRole('radio').first().click()
  await control('hold', 'erpCompanyFiles/queryById')
  await confirm()
  await screen.getByRole('radio').nth(1).click()
  // The held read is for the first card. If the tick moved now, the page would show one record and
  // hand on another.
  await expect.element(screen.getByRole('radio').first()).toBeChecked()
  await control('release')
  await expect.poll(() => bill.companyId).not.toBe('')
})

test('"确定" without a tap keeps a value whose record is not among the rows', async () => {
  const bill = reactive({ proposer: '' })
  const onPick = vi.fn()
  const f = fields(bill)
  await stage(() => f.pick('proposer', '申请人', persons, { onPick }))
  await field('申请人').click()
  await screen.getByRole('searchbox').fill('何志远')
  screen.getByRole('searchbox').element().closest('form')!.requestSubmit()
  await card('hezhiyuan').click()
  await confirm()
  await expect.element(field('申请人 何志远')).toBeVisible()
  await settle()
  const before = bill.proposer
  await field('申请人').click()
  await confirm()
  await settle()
  // Reopened without the search, the picker still confirms the id it was given. As the value stays
  // the same, `onPick` isn't called a second time.
  expect(bill.proposer).toBe(before)
  expect(onPick).toHaveBeenCalledOnce()
})

test('a selection page opened by hand writes into the page below', async () => {
  const shared = reactive({ personValue: '' })
  await stage({
    setup() {
      // The spread copies `personValue` as a plain text, while `model` is the reactive object
      // itself. Only a path through `model` therefore reaches `shared`.
      usePage().share({ ...shared, model: shared })
      return () => 'below'
    },
  })
  // Page parameters are texts: `selectionPage` compares `isMulti` with "true".
  openPage('/pages/common/selectPerson', { objectField: 'model.personValue', isMulti: 'true' })
  await screen.getByRole('checkbox').nth(0).click()
  await screen.getByRole('checkbox').nth(1).click()
  await confirm()
  await settle()
  expect(shared.personValue.split(',')).toHaveLength(2)
})

test('an answer for an id that is no longer the value never names the field', async () => {
  const bill = reactive({ companyId: '' })
  const onRead = vi.fn()
  const f = fields(bill)
  await stage(() => f.pick('companyId', '申请公司', companies, { onRead }))
  await field('申请公司').click()
  await card('柯湾水务工程有限公司').click()
  await confirm()
  await settle()
  const first = bill.companyId
  bill.companyId = ''
  await expect.element(field('申请公司')).toHaveTextContent('请选择申请公司')
  const path = 'erpCompanyFiles/queryById'
  const asked = (await received(path)).length
  await control('hold', path)
  bill.companyId = 'unknown'
  // The read for "unknown" must be under way before the value changes again; otherwise no outdated
  // answer would exist to be dropped.
  await expect.poll(() => received(path)).toHaveLength(asked + 1)
  bill.companyId = first
  // The path is still held, yet the title appears: the field remembers the last picked records,
  // and for a picker with a page these count as read.
  await expect.element(field('申请公司')).toHaveTextContent('柯湾水务工程有限公司')
  await release(path)
  await expect.element(field('申请公司')).toHaveTextContent('柯湾水务工程有限公司')
  // One call follows the choice and one the return to the first id. The answer for "unknown" adds
  // none.
  expect(onRead.mock.calls.map(([[company]]) => company.fileName)).toEqual([
    '柯湾水务工程有限公司',
    '柯湾水务工程有限公司',
  ])
})

test('a title that could not be read is read again with the next tap, and when the connection is back', async () => {
  const bill = reactive({ companyId: '1', signUnit: '2' })
  const f = fields(bill)
  const answer = (fileName: string) => ({ body: { success: true, code: 200, message: '', result: { fileName } } })
  const path = 'erpCompanyFiles/queryById'
  // Two cuts, one for the first read of each field.
  await control('cut', path, { times: 2 })
  await stage(() => [f.pick('companyId', '申请公司', companiesPopup), f.pick('signUnit', '签订单位', companies)])
  await expect.element(field('申请公司')).toHaveTextContent(NOT_READ)
  await expect.element(field('签订单位')).toHaveTextContent(NOT_READ)

  // Given a body, `refuse` answers with it in the server's place, here as a success. It is used up
  // by the next read, so the other field stays unread.
  await control('refuse', path, answer('柯湾检测'))
  await field('申请公司').click()
  await expect.element(field('申请公司')).toHaveTextContent('柯湾检测')
  await screen.getByRole('button', { name: '返回' }).click()
  await expect.element(field('签订单位')).toHaveTextContent(NOT_READ)

  await control('refuse', path, answer('柯湾水务'))
  online.value = false
  // Watchers run in batches. Without this tick `online` would be true again before its watcher
  // looked, and no retry would start.
  await nextTick()
  online.value = true
  await expect.element(field('签订单位')).toHaveTextContent('柯湾水务')
})

test('a text that stood beside another id never names the record', async () => {
  const bill = reactive({ companyId: '1', companyId_dictText: '柯湾水务工程有限公司' })
  const f = fields(bill)
  await control('cut', 'erpCompanyFiles/queryById', { times: 99 })
  await stage(() => f.pick('companyId', '申请公司', companies))
  await expect.element(field('申请公司')).toHaveTextContent('柯湾水务工程有限公司')
  // The text beside the id hasn't changed along with it, so `useRecordTitle` takes it for the
  // former record's and shows the failure instead.
  bill.companyId = '2'
  await expect.element(field('申请公司')).toHaveTextContent(NOT_READ)
  await control('clear')
})

test('seals are kept in the order of their list, and nothing is read for that', async () => {
  const bill = reactive({ sealIds: '' })
  const f = fields(bill)
  const rows = ['a', 'b', 'c'].map(id => ({ id, name: `印章${id}` }))
  const answer = (result: unknown) => ({ body: { success: true, code: 200, message: '', result } })
  await control('refuse', 'erpSealCertificateFileManage/list1', answer({ records: rows, total: 3 }))
  // Any read by ids would fail, so the choice can only succeed from the listed rows. Tapped as c,
  // b, it is stored as "b,c".
  await control('refuse', 'erpSealCertificationChangeRecord/queryByIds2', { message: '查询超时', times: 9 })
  await stage(() => f.pick('sealIds', '选择印章', seals, { multi: true, query: { sealCompany: '1' } }))
  await field('选择印章').click()
  await card('印章c').click()
  await card('印章b').click()
  await confirm()
  await vi.waitFor(() => expect(bill.sealIds).toBe('b,c'))
  await control('clear')
})

test('a popup stays open when it cannot read all that is ticked: nobody goes unasked', async () => {
  const bill = reactive({ helpers: '1,2' })
  const onPick = vi.fn()
  const f = fields(bill)
  await stage(() => f.pick('helpers', '参与人员', personsPopup, { multi: true, onPick }))
  await field('参与人员').click()
  await screen.getByRole('checkbox').first().click()
  // Ids 1 and 2 were stored before. For several records `readChosen` passes a refused answer to
  // `need`, which throws, so nobody is silently missing from what `onPick` gets.
  await control('refuse', 'user/queryByEmpIds', { message: '查询超时' })
  await confirm()
  await expect.element(screen.getByText('查询超时')).toBeVisible()
  await expect.element(screen.getByRole('checkbox').first()).toBeChecked()
  expect([bill.helpers, onPick.mock.calls]).toEqual(['1,2', []])
})

const answered = (result: unknown) => ({ body: { success: true, code: 200, message: '', result }, times: 9 })

test.each([
  ['another name', () => control('refuse', 'erpCompanyFiles/queryById', answered({ id: '1', fileName: '别名' }))],
  ['null', () => control('refuse', 'erpCompanyFiles/queryById', answered(null))],
  ['nothing', () => control('cut', 'erpCompanyFiles/queryById', { times: 9 })],
])('a popup hands on the ticked row when the read by id answers %s', async (_, spoil) => {
  const onPick = vi.fn()
  await spoil()
  const f = fields(reactive({ companyId: '' }))
  await stage(() => f.pick('companyId', '申请公司', companiesPopup, { onPick }))
  await field('申请公司').click()
  await card('柯湾水务工程有限公司').click()
  await confirm()
  await settle()
  // The callback gets the ticked row itself in all three cases, even where the read would have
  // named it 别名.
  expect(onPick.mock.calls).toMatchObject([[{ fileName: '柯湾水务工程有限公司' }, undefined, true]])
  // The title may differ from the row: it takes the record read by id if there is one, and falls
  // back to the row when the answer is null or fails.
  await expect.element(field('申请公司')).toHaveTextContent(/柯湾水务工程有限公司|别名/)
  await control('clear')
})

test('a picker that gives way to another one for the same entry leaves nothing of itself', async () => {
  const bill = reactive({ isPerson: true, payee: '' })
  const f = fields(bill)
  await stage(() => (bill.isPerson ? f.pick('payee', '收款方', persons) : f.pick('payee', '收款方', companiesPopup)))
  await expect.element(field('收款方')).toBeVisible()
  // Both pickers write to `payee`, so the tap right after the switch must open the company popup
  // and not the former person page.
  bill.isPerson = false
  await field('收款方').click()
  await card('柯湾水务工程有限公司').click()
  await confirm()
  await expect.element(field('收款方')).toHaveTextContent('柯湾水务工程有限公司')
})

test('a locked picker shows its own title, or the one that the field asks for; several are read by ids', async () => {
  const contract = { id: '1', finalNo: 'HT-01', htmc: '监测合同' }
  await control('refuse', 'erpOmcContractManagerFinal/queryById', answered(contract))
  // The two paths answer with different `htmc`, so the title below shows that the field for
  // several was read by ids, even with one id.
  await control('refuse', 'erpOmcContractManagerFinal/queryByIds', answered([{ ...contract, htmc: '借阅合同' }]))
  const f = fields(reactive({ one: '1', one_dictText: '监测合同', several: '1' }))
  await stage(() => [
    f.pick('one', '合同编号', contracts, { readonly: true }),
    f.pick('several', '合同名称', contracts, { readonly: true, multi: true, title: 'htmc' }),
  ])
  await expect.element(screen.getByLabelText('合同编号')).toHaveTextContent('HT-01')
  await expect.element(screen.getByLabelText('合同名称')).toHaveTextContent('借阅合同')
  await control('clear')
})
