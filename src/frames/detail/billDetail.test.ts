import { h, type Component } from 'vue'
import { signIn } from '#gateway/client'
import { mount } from '#tests/mount'
import { control, received } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { taskList } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import { billKind } from '@/frames/bill'
import { openBill, type TaskListItem, type WorkTab } from '@/frames/tasks'
import { currentRoute, PageStack, startPages, storage } from '@/platform'
import { attachments, billDetail, cards, late, lines } from '.'

const trips = '/api/erp/tests/trip'

class Trip {
  id = ''
  billNo = ''
  budget = ''
  isAbroad = ''
  files = ''
  legs: { place: string; fare: string }[] = []
}

const trip = billKind({ record: Trip, url: trips, lists: { legs: { url: `${trips}Leg/listAll`, key: 'billId' } } })

const components: Record<string, Component> = {
  '/pages/synergy/synergy': () => h('p', '协同'),
  '/pages/synergy/approval': () => h('p', '审批页'),
  '/trip': billDetail(trip, {
    setup: bill => ({ weather: late('', async () => `${bill.billNo}的天气`) }),
    sections: (bill, { weather }) => [
      lines('行程', [
        ['单号', bill.billNo],
        ['预算(元)', bill.budget],
        ['天气', weather],
        bill.isAbroad === '1' && ['护照', '已核对'],
      ]),
      cards('路段', bill.legs, leg => [
        ['地点', leg.place],
        ['票价(元)', leg.fare],
      ]),
      attachments(bill.files),
    ],
  }),
}

const seen = (text: string | RegExp) => expect.element(screen.getByText(text, { exact: true })).toBeVisible()
const button = (name: string) => screen.getByRole('button', { name, exact: true })

let row: TaskListItem
let dataId: string

const open = (tab: WorkTab = '待办', isSubmit = '0') => openBill('/trip', row, { node: { dataId, isSubmit }, tab })

beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  const applicant = await signIn(origin, 'zhoumin')
  dataId = (await applicant.post(`${trips}/add`, { billNo: 'CX01', budget: '1234567.8', isAbroad: '0' })).result
  await applicant.post(`${trips}Leg/add`, { billId: dataId, place: '武汉', fare: '280' })
  await applicant.post(`${trips}Leg/add`, { billId: dataId, place: '宜昌', fare: '95.5' })
  await applicant.post('/api/erpmng/act/process/extActProcess/startMutilProcess', { id: dataId, flowCode: 'trip' })

  storage.set('ACCESS_TOKEN', (await signIn(origin, 'chenjianguo')).token)
  const tasks = rowsOf(need(await taskList<PageResult<TaskListItem>>({ pageNo: 1, pageSize: 100 })))
  row = tasks.find(task => task.processDefinitionName === 'trip')!

  history.replaceState(null, '', '#')
  startPages({
    pages: Object.keys(components).map(path => ({
      path,
      meta: { isTabBar: path.endsWith('synergy') },
      window: { navigationBarTitleText: '' },
    })),
    load: path => async () => ({ default: components[path]! }),
  })
  mount(PageStack)
})

test('shows the bill, what came late, its rows and its history under tabs of their own', async () => {
  open()
  await seen('CX01')
  await seen('1234567.8')
  await seen('CX01的天气')
  await seen('宜昌')
  await seen('发起申请')
  expect(screen.getByText('护照').elements()).toHaveLength(0)
  const tabs = screen.getByRole('navigation').getByRole('button').elements()
  expect(tabs.map(tab => tab.textContent)).toEqual(['行程', '路段', '流程'])

  await button('收起').click()
  await expect.element(screen.getByText('武汉')).not.toBeInTheDocument()
  await seen('宜昌')
})

test.each<WorkTab>(['已办', '知会', '发起'])('is there to be read only from the tab "%s"', async tab => {
  open(tab)
  await seen('CX01')
  expect(button('同意').elements()).toHaveLength(0)
  expect(await received('getProcessTaskTransInfo')).toEqual([])
})

test('offers no return at the applicant’s own node', async () => {
  open('待办', '1')
  await expect.element(button('审批')).toBeVisible()
  await expect.element(button('同意')).toBeVisible()
  expect(button('退回').elements()).toHaveLength(0)
})

test.each(['审批', '退回'])('"%s" leads to the approval page', async name => {
  open()
  await button(name).click()
  await seen('审批页')
})

test('agrees once, however often it is tapped, and goes back', async () => {
  open()
  await expect.element(button('同意')).toBeVisible()
  const agree = button('同意').element() as HTMLElement
  agree.click()
  agree.click()
  await seen('请勿重复点击！')
  await button('是').click()
  await expect.poll(currentRoute, { timeout: 5000 }).toBe('/pages/synergy/synergy')
  expect(await received('processNewComplete')).toHaveLength(1)
})

test('stays after a refused "同意", which can be given again', async () => {
  await control('refuse', 'processNewComplete', { message: '预算已用完' })
  open()
  await button('同意').click()
  await button('是').click()
  await seen('预算已用完')
  expect(currentRoute()).toBe('/trip')
  await expect.element(screen.getByText('预算已用完')).not.toBeVisible()
  await button('同意').click()
  await button('否').click()
  expect(await received('processNewComplete')).toHaveLength(1)
})

test.each([
  ['the bill', 'trip/queryById', 'CX01'],
  ['a child list', 'tripLeg/listAll', '宜昌'],
  ['the history', 'appProcessHistoryList', '发起申请'],
])('%s that failed to load says so at its place and can be read again', async (_, path, text) => {
  await control('refuse', path, { message: '服务器正忙' })
  open()
  await expect.element(screen.getByRole('alert')).toBeVisible()
  expect(screen.getByText(text, { exact: true }).elements()).toHaveLength(0)
  await button('重试').click()
  await seen(text)
})
