/*
 * Drives the pages for choosing receivers, for notices and for opinion requests in a browser,
 * against a server that `control` can make refuse or hold an answer. Each test starts from a
 * staged page that shows 列表, so seeing that text again means that the page above it has closed.
 * The tests look at three places: the screen, the persons selected in the store, and the requests
 * that the server received. A refusal or a hold is set up before the step that is to meet it.
 */
import { h } from 'vue'
import { signIn } from '#gateway/client'
import { arrives, control, received, release, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { currentRoute, goBack, openPage, pressBack } from '@/platform'
import { useStore, type SelectedPerson } from '@/store'

/**
 * A string has to match the whole name, otherwise 保存 would also find 保存并提交 and 保存为个人小组. Pass a
 * regular expression where only part of the name is known.
 */
const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: typeof name === 'string' })
const person = (name: string) => screen.getByRole('checkbox', { name })
const names = () => useStore().selectPerson.map(({ realname }) => realname)
/**
 * The `!` only quiets the type check: if no such request has come in, the result is undefined and
 * reading its body or query throws.
 */
const last = async (path: string) => (await received(path)).at(-1)!
/** The page that is left slides away first. */
async function confirm() {
  // While the pages slide, both can have a 确定 button, and a click needs a locator that matches
  // just one.
  await vi.waitFor(() => expect(button('确定').elements()).toHaveLength(1))
  await button('确定').click()
}

/**
 * Signs in as the person and takes over their own user info, so that ids and department are those
 * the server knows.
 */
async function someone(username: string) {
  const colleague = await signIn(origin, username)
  const { realname, ...user } = (await colleague.get('/api/erpmng/sys/oauth/userInfo')).result.userInfo
  return { ...user, realname } as SelectedPerson
}

beforeEach(async () => {
  await stage(() => h('p', '列表'))
})

describe('receivers', () => {
  const openPeople = async (department: string) => {
    await button(department).click()
    await expect.element(screen.getByText('用户姓名').first()).toBeVisible()
  }

  test('count once they are confirmed, wherever they were ticked', async () => {
    openPage('/pages/docManage/selectReceiver')
    await button('财务中心').click()
    await person('刘静').click()
    // Left without 确定: the tick must not reach the store, nor be there when the list is opened
    // again.
    goBack()
    expect(names()).toEqual([])

    await button('财务中心').click()
    await expect.element(screen.getByText('已选')).not.toBeInTheDocument()
    await openPeople('财务中心')
    await expect.element(person('刘静')).not.toBeChecked()
    // Ticked in another order than before, since the store is expected to keep the order of the
    // ticks.
    await person('王芳').click()
    await person('刘静').click()
    await confirm()
    expect(names()).toEqual(['王芳', '刘静'])

    // A second department adds to what is already confirmed. The three people are then reduced to
    // two by unticking one under 已选, which shows that this list can take away someone from another
    // department.
    await openPeople('人力资源中心')
    await person('孙丽娟').click()
    await confirm()
    await button('已选').click()
    await person('王芳').click()
    await confirm()
    expect(names()).toEqual(['刘静', '孙丽娟'])
  })

  test('are looked for once more when the search was refused', async () => {
    // Submits the form around the search box directly. The box is looked up anew at each call, so
    // the helper still works after the page has changed.
    const search = () => screen.getByRole('searchbox').element().closest('form')!.requestSubmit()
    await control('refuse', 'sysDepart/searchRealDepart', { message: '服务器正忙' })
    openPage('/pages/docManage/selectReceiver')
    await expect.element(button('财务中心')).toBeVisible()
    await screen.getByRole('searchbox').fill('环评')
    search()
    await expect.element(screen.getByText('服务器正忙')).toBeVisible()
    // The refused search leaves the departments on the screen instead of an empty list.
    await expect.element(button('财务中心')).toBeVisible()
    // The text is still in the box and the refusal applied to one request only, so the same search
    // now succeeds.
    search()
    await expect.element(button('环评一部')).toBeVisible()
  })

  test('are found by name, under the name that each list knows', async () => {
    const search = async (text: string) => {
      await screen.getByRole('searchbox').fill(text)
      screen.getByRole('searchbox').element().closest('form')!.requestSubmit()
    }
    const open = (path: string, query: Record<string, string>) =>
      arrives(path, () => openPage('/pages/docManage/selectPersonnel', query))
    await open('queryByOrgCodeForAddressList', { orgCode: 'A01A03', type: 'receiver' })
    await search('静')
    // Asks repeatedly, because the latest request may still be the one that filled the list before
    // the search.
    await vi.waitFor(async () =>
      expect((await last('queryByOrgCodeForAddressList')).query).toMatchObject({ realname: '静', pageSize: '20' }),
    )
    goBack()
    // The old page's search box has to be gone first, or the next search would find two of them.
    await expect.poll(() => screen.getByRole('searchbox').elements()).toHaveLength(0)
    // This list wants the name as `realName`, with a capital N, and gets the page's `orgCode` as
    // `id`.
    await open('queryEmpByGroupId', { orgCode: '1', type: 'contact' })
    await search('静')
    await vi.waitFor(async () =>
      expect((await last('queryEmpByGroupId')).query).toMatchObject({ realName: '静', id: '1' }),
    )
  })

  // Columns: the level, the type of group, what the server must be asked, and a group that must
  // then be shown. In the last row neither level nor type is given.
  test.each([
    ['secret', 'public', { groupType: 'public', groupDense: 'secret' }, '保密工作小组 ( 秘密 )'],
    ['ordinary', 'personal', { groupType: 'personal', createBy: 'zhoumin' }, '午间羽毛球'],
    [undefined, undefined, { groupType: '', createBy: 'zhoumin' }, '午间羽毛球'],
  ])('come from the groups that the level %s admits', async (intensiveType, groupType, query, group) => {
    openPage('/pages/docManage/selectContactGroup', { intensiveType, groupType })
    await expect.element(button(group)).toBeVisible()
    const asked = (await last('erpPublishContactGroup/list')).query
    expect(asked).toMatchObject(query)
    // `toMatchObject` lets further keys pass, so the filled keys starting with "group" or "create"
    // are counted as well. The first two rows expect 2; the last expects 1, as its `groupType` is
    // empty.
    expect(Object.keys(asked).filter(key => /^(group|create)/.test(key) && asked[key])).toHaveLength(
      Object.values(query).filter(Boolean).length,
    )
  })

  test('become a personal group, which keeps its name when the server refuses it', async () => {
    const people = [await someone('wangfang'), await someone('liujing')]
    await useStore().actionsSetSelectPerson(people)
    openPage('/pages/docManage/selectedPersonnel')
    await button('保存为个人小组').click()
    // Without a name nothing is sent; the form asks for one.
    await button('保存').click()
    await expect.element(screen.getByText('请输入小组名称!')).toBeVisible()

    await control('refuse', 'erpPublishContactGroup/add', { message: '小组已存在' })
    await screen.getByLabelText('小组名称').fill('核算')
    await button('保存').click()
    await expect.element(screen.getByText('小组已存在')).toBeVisible()
    // Saved again without typing: the name in the body below can only be the one kept from the
    // refused attempt.
    await button('保存').click()
    await expect.element(screen.getByLabelText('小组名称')).not.toBeVisible()
    expect((await last('erpPublishContactGroup/add')).body).toEqual({
      groupName: '核算',
      remark: '',
      groupType: 'personal',
      groupMembers: people.map(({ empId }) => empId).join(','),
    })
    // Making a group of the selected people leaves them selected.
    expect(names()).toEqual(['王芳', '刘静'])
  })

  test('are asked about before they become a group that was left while it was saved', async () => {
    await useStore().actionsSetSelectPerson([await someone('wangfang')])
    openPage('/pages/docManage/selectedPersonnel')
    await button('保存为个人小组').click()
    await screen.getByLabelText('小组名称').fill('核算')
    // With the answer held back, the form is left in the middle of its save and doesn't learn how
    // that ended.
    await control('hold', 'erpPublishContactGroup/add')
    await button('保存').click()
    await expect.element(screen.getByText('正在保存')).toBeVisible()
    pressBack()
    await button('离开').click()
    await expect.element(screen.getByLabelText('小组名称')).not.toBeVisible()
    await control('release')
    await button('保存为个人小组').click()
    // The first attempt may have created the group already, so a second save has to ask before it
    // could create another.
    await button('保存').click()
    await expect.element(screen.getByText('上次操作没有收到答复')).toBeVisible()
  })
})

describe('a notice that is written', () => {
  // A field's button carries more than its label in its name, hence the match on the beginning
  // only. The picker closes with 确认, not with the 确定 that `confirm` clicks.
  const choose = async (field: string, entry: string) => {
    await button(new RegExp(`^${field}`)).click()
    await screen.getByText(entry, { exact: true }).click()
    await button('确认').click()
  }
  // Without an id a new notice is opened. Waiting for the text field keeps the following steps
  // from acting on a form that isn't there yet.
  const open = async (id?: string) => {
    openPage('/pages/docManage/noticeAnnounceList', { id })
    await expect.element(screen.getByRole('textbox', { name: '请输入内容' })).toBeVisible()
  }
  // Stores a draft with one receiver straight through the API, for tests that need a notice to
  // reopen rather than the form that writes it.
  async function draftFor(receiver: string): Promise<{ id: string }> {
    const writer = await signIn(origin, 'zhoumin')
    const notice = { title: '草稿', noticeCategory: '1', intensiveType: 'ordinary', content: '<p>草稿</p>' }
    const selectEmpList = [await someone(receiver)]
    return (await writer.post('/api/erp/publishNotice/add', { ...notice, selectEmpList })).result
  }
  // Fills in everything but the receivers; a test that wants to save has to select them itself.
  async function fillIn() {
    await open()
    await screen.getByRole('textbox', { name: '标题' }).fill('放假通知')
    await choose('类别', '公告')
    await choose('发文密级', '普通')
    await screen.getByRole('textbox', { name: '请输入内容' }).fill('放假三天')
  }

  test('needs receivers, and a level that is confirmed again takes none away', async () => {
    await fillIn()
    // Requests of earlier tests may be counted too, so the number is compared with the one before
    // the click instead of with 0.
    const before = (await received('publishNotice/add')).length
    await button('保存').click()
    await expect.element(screen.getByText('请选择接收人！')).toBeVisible()
    expect(await received('publishNotice/add')).toHaveLength(before)

    await useStore().actionsSetSelectPerson([await someone('wangfang')])
    // The level's pick is tied to clearing the receivers. Confirming the level that is already set
    // must not set that off.
    await button(/^发文密级/).click()
    await button('确认').click()
    // The names are read only after the picker has closed, when the confirmation has had its
    // effect.
    await expect.element(button('确认')).not.toBeInTheDocument()
    expect(names()).toEqual(['王芳'])
  })

  test('is stored with its receivers and comes back with them', async () => {
    await fillIn()
    const { empId, username, realname, departId } = await someone('wangfang')
    await useStore().actionsSetSelectPerson([{ empId, username, realname, departId }])
    await button('保存').click()
    await expect.element(screen.getByText('列表')).toBeVisible()
    const { body } = await last('publishNotice/add')
    // The whole body is compared, so a surplus field fails as well. A receiver's `departId` goes
    // out as `empDepartIds`, and a new notice leaves its publisher empty.
    expect(body).toEqual({
      title: '放假通知',
      noticeCategory: '2',
      noticeCategory_dictText: '公告',
      intensiveType: 'ordinary',
      intensiveType_dictText: '普通',
      handlerId: '',
      handlerId_dictText: '',
      content: '<p>放假三天</p>',
      attachments: '',
      selectEmpList: [{ empId, empDepartIds: departId, username, realname }],
    })

    // With the store emptied, the receivers seen after reopening can only have come from the
    // server.
    await useStore().actionsSetSelectPerson('')
    const mine = await signIn(origin, 'zhoumin')
    const drafts = await mine.get('/api/erp/deformDraft/erpActDeformDraftRecord/queryClientList', { pageSize: -1 })
    // The list of drafts gives the notice's id as `dataId`; the draft is recognised by its title.
    await open(drafts.result.records.find((draft: { bizBpmTitle: string }) => draft.bizBpmTitle === '放假通知').dataId)
    await expect.element(button('我已选择')).toBeVisible()
    await expect.element(screen.getByRole('textbox', { name: '请输入内容' })).toHaveTextContent('放假三天')
  })

  test('never gets the stored receivers back once another level is chosen', async () => {
    const { id } = await draftFor('wangfang')
    // Keeps the stored receivers on their way while the level is changed. Once released, their
    // late answer must not fill the selection that the new level has emptied.
    await control('hold', 'publishNotice/findEmpUserSelect')
    await open(id)
    await choose('发文密级', '秘密')
    await expect.element(button('我未选择')).toBeVisible()
    await release('publishNotice/findEmpUserSelect')
    expect(names()).toEqual([])
  })

  test('reads its receivers also when the record brings an empty list of them', async () => {
    const { id } = await draftFor('wangfang')
    // The record is answered by the test itself, successfully but with an empty list. Taking that
    // list at its word would lose the one stored receiver, who has to be read separately.
    const records = [{ id, title: '草稿', selectEmpList: [] }]
    await control('refuse', 'publishNotice/queryPageById', { body: { success: true, code: 200, result: { records } } })
    await open(id)
    await expect.element(button('我已选择')).toBeVisible()
    expect(names()).toEqual(['王芳'])
  })

  test('keeps its publisher when it is saved again after a failed start', async () => {
    await fillIn()
    await useStore().actionsSetSelectPerson([await someone('wangfang')])
    // The save goes through and only the start of the process is refused, so the form stays open
    // on a notice that now exists. The next save is therefore an edit, and it must carry the
    // publisher that the first request had left empty.
    await control('refuse', 'startMutilProcess', { message: '流程引擎维护中' })
    await button('保存并提交').click()
    await button('确定').click()
    await expect.element(screen.getByText('流程引擎维护中')).toBeVisible()
    await button('保存').click()
    await expect.element(screen.getByText('列表')).toBeVisible()
    const { empId: handlerId } = await someone('zhoumin')
    expect((await last('publishNotice/edit')).body).toMatchObject({ handlerId, handlerId_dictText: '周敏' })
  })
})

describe('a notice that is received', () => {
  const notices = '/api/erp/publishNotice'
  // Sends a notice from another user to the one who reads it here. `fields` is spread last, so it
  // can replace the level 'secret' and the title.
  async function published(fields: object) {
    const publisher = await signIn(origin, 'gaowei')
    const reader = await someone('zhoumin')
    const selectEmpList = [{ ...reader, empDepartIds: reader.departId }]
    const notice = { title: '通知', intensiveType: 'secret', selectEmpList, ...fields }
    return (await publisher.post(`${notices}/add`, notice)).result.id as string
  }

  test('shows its text and runs nothing in it', async () => {
    // Three ways for markup to run code: a failing image, a script element and a load handler.
    // Each would set `hasRun`.
    const content =
      '<p>正文</p><img src="x" onerror="window.hasRun=1"><script>window.hasRun=2</script><svg onload="window.hasRun=3">'
    const id = await published({ content, attachments: 'a/一.pdf,https://files.example/二.pdf' })
    openPage('/pages/message/noticeMessageDetail', { id })
    await expect.element(screen.getByText('正文')).toBeVisible()
    // An image reports its failure some time after the text is shown, so checking at once could
    // pass too early.
    await new Promise(resolve => setTimeout(resolve, 100))
    expect(window).not.toHaveProperty('hasRun')

    await button('https://files.example/二.pdf').click()
    const address = new URLSearchParams(location.hash.split('?')[1])
    // `URLSearchParams` has already decoded the value once; the address was encoded twice to
    // survive being part of another one.
    expect(decodeURIComponent(address.get('url')!)).toBe('https://files.example/二.pdf')
    expect(address.get('watermarkTxt')).toMatch(/^环评一部-周敏-KW\d+$/)
  })

  test('is passed on only when the earlier receivers are known', async () => {
    const id = await published({})
    await control('refuse', 'publishNotice/findEmpUserSelect', { message: '读取失败' })
    openPage('/pages/message/noticeIssueForm', { id, intensiveType: 'secret' })
    // Signing stays blocked as long as the earlier receivers couldn't be read, and the retry lifts
    // the block.
    await expect.element(button('签发')).toBeDisabled()
    await button('读取失败，点击重试').click()
    await expect.element(button('签发')).toBeEnabled()

    await button('我未选择').click()
    await expect.element(button('公用小组')).toBeVisible()
    // For a secret notice the public groups are offered, but not the whole company structure.
    await expect.element(button('公司架构')).not.toBeInTheDocument()
    await button('取消').click()

    await button('签发').click()
    await expect.element(screen.getByText('请输入签发意见!')).toBeVisible()
    await screen.getByLabelText('签发意见').fill('已传达')
    await button('签发').click()
    await expect.element(screen.getByText('列表')).toBeVisible()
    // An opinion is required, but new receivers aren't: the notice can be signed with an empty
    // list.
    expect((await last('publishNotice/signEmp')).body).toEqual({
      empId: (await someone('zhoumin')).empId,
      id,
      opinion: '已传达',
      selectEmpList: [],
      timeIssue: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/),
    })
  })

  test('never goes to the receivers of one that was left before they had been read', async () => {
    const [open, secret] = [await published({ intensiveType: 'ordinary' }), await published({})]
    const reader = await signIn(origin, 'zhoumin')
    const { empId } = await someone('zhoumin')
    // Gives the first notice an earlier receiver. Without one, its late answer would be empty and
    // the test would pass whatever the page did with it.
    await reader.post(`${notices}/signEmp`, { empId, id: open, selectEmpList: [await someone('wangfang')] })

    await control('hold', 'publishNotice/findEmpUserSelect')
    await arrives('publishNotice/findEmpUserSelect', () =>
      openPage('/pages/message/noticeIssueForm', { id: open, intensiveType: 'ordinary' }),
    )
    await expect.element(button('签发')).toBeDisabled()
    goBack()
    openPage('/pages/message/noticeIssueForm', { id: secret, intensiveType: 'secret' })
    // Only the first page's read is held; the second gets its answer and is ready before the other
    // is released.
    await expect.element(button('签发')).toBeEnabled()
    // The answer for the page that was left arrives now and must not add its receiver to the
    // secret notice.
    await release('publishNotice/findEmpUserSelect')
    expect(names()).toEqual([])
  })
})

test('an answer to an opinion request is where the next one starts', async () => {
  const publisher = await signIn(origin, 'gaowei')
  const reader = await someone('zhoumin')
  const selectEmpList = [{ ...reader, empDepartIds: reader.departId }]
  const request = { title: '征集', blockingTime: '2999-01-01 00:00:00', selectEmpList }
  const { id } = (await publisher.post('/api/erp/publishCollect/add', request)).result
  openPage('/pages/message/opinionMessageDetail', { id, onlyLook: 1 })
  await button('去反馈').click()
  // The text is full of characters with a meaning in addresses, such as & = % and #, and would
  // come back damaged if it were passed along without encoding.
  await screen.getByLabelText('反馈意见').last().fill('靠窗 & 安静 = 100% #1')
  await button('保存').click()
  await button('去反馈').click()
  await expect.element(screen.getByLabelText('反馈意见').last()).toHaveValue('靠窗 & 安静 = 100% #1')

  // Whoever leaves while the success is still being told has left once.
  await control('refuse', 'publishCollect/feedback', { body: { success: true, code: 200, message: '反馈成功' } })
  await button('保存').click()
  await expect.element(screen.getByText('反馈成功')).toBeVisible()
  goBack()
  // Waits until the message has gone, so that a return tied to its end would have happened by now.
  // A second step back would have left the detail page as well.
  await expect.element(screen.getByText('反馈成功')).not.toBeVisible()
  expect(currentRoute()).toBe('/pages/message/opinionMessageDetail')
})
