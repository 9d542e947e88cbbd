/*
 * Drives the office pages in a browser and checks both what the screen says and which requests the
 * server received. All tests but one mount an empty stage, open a page on it and then tap and fill
 * by visible label. Where control makes the server refuse a call or lose its answer, it has to
 * come before the tap that triggers that call.
 */
import type { VNode } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { signIn } from '#gateway/client'
import { takeChoice } from '@/fields/choice'
import { bus, openPage } from '@/platform'
import { button, fill, says, tap, turn } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { classificationFields } from './seals/classificationFields'
import { SealUse } from './seals/sealUse'

/**
 * Opens the draft that belongs to the given page address. It has to exist among the user's drafts:
 * otherwise find gives undefined and reading dataId throws.
 */
async function openDraft(page: string) {
  const user = await signIn(origin, 'zhoumin')
  const drafts = await user.get('/api/erp/deformDraft/erpActDeformDraftRecord/queryClientList', { pageSize: -1 })
  const draft = drafts.result.records.find((row: { appUrl: string }) => row.appUrl === page)
  await stage(() => null)
  openPage(page, { id: draft.dataId })
}

test('no process starts when the server refuses to say whether the car is free', async () => {
  await openDraft('/pages/hr/CarUserInfoForm')
  await control('refuse', 'checkUsingCar', { message: '车辆信息查询失败' })
  await tap('保存并提交')
  await says('车辆信息查询失败')
  await expect.element(button('保存并提交')).toBeEnabled()
  // The save itself went through, once; it is the start of the process that must not follow, so no
  // approval step is on the screen.
  expect(await received('erpCarUsing/edit')).toHaveLength(1)
  expect(screen.getByText('部门负责人审批').query()).toBeNull()
})

test('who needs no driver any more sends none', async () => {
  const user = await signIn(origin, 'zhoumin')
  const day = '2026-03-05 00:00:00'
  // Each name gets the filler value "1" below.
  const asked = ['documentNo', 'handlerId', 'applyDept', 'businessUnit', 'carId', 'usingType', 'subjectMatter']
  // Stored with a driver, so that answering "否" has something to clear.
  const { result: id } = await user.post('/api/erp/erpcarusing/erpCarUsing/add', {
    ...Object.fromEntries(asked.map(name => [name, '1'])),
    ...{ createTime: day, usingEndTime: day, reserveStartTime: day, reserveEndTime: day },
    ...{ isDriver: '1', driver: 'liang' },
  })
  await stage(() => null)
  openPage('/pages/hr/CarUserInfoForm', { id })
  await screen.getByLabelText('是否需要驾驶员').click()
  await screen.getByRole('dialog').getByText('否', { exact: true }).click()
  await tap('确认')
  await tap('保存')
  // Asked anew on every poll, because the request arrives some time after the tap; until then
  // there is no last one and the result is undefined.
  const last = async () => (await received('erpCarUsing/edit')).at(-1)?.body
  await expect.poll(last).toMatchObject({ id, isDriver: '0', driver: '' })
})

test('another kind of document leaves no cost team behind', () => {
  // Category 5 is what shows the cost team. Picking plate type 3 resets the category to null, so
  // the team is hidden and must be emptied.
  const bill = Object.assign(new SealUse(), { applyType: 2, fileType: 5, expenseToTream: 'team' })
  // Hidden fields stand in the list as false, hence the test before props is read.
  const plate = classificationFields(bill).find(field => field && field.props?.name === 'plateType')
  // Not awaited: the expectation below holds only if the bill is written synchronously.
  void takeChoice((plate as VNode).props as Parameters<typeof takeChoice>[0], { value: '3', picked: {} })
  expect(bill).toMatchObject({ plateType: '3', expenseToTream: '' })
})

test('a draft that never said whether it is a bid is asked again before it is submitted', async () => {
  const user = await signIn(origin, 'zhoumin')
  // The 0 looks like a "否", but plate type 2 without a category means that the question was never
  // answered.
  const draft = { applyType: 1, plateType: '2', isTend: 0, fileType: null }
  const { result: id } = await user.post('/api/erp/administration/seal/erpSealUsageInformation/add', draft)
  await stage(() => null)
  openPage('/pages/seal/ErpSealCertificationUseRecordList', { id })
  await tap('保存并提交')
  await says('请选择是否投标报价类!')
})

test('the subsidy follows its grade, then what is typed, then the same grade again', async () => {
  await stage(() => null)
  openPage('/pages/synergy/ErpCarSubsidy')
  const amount = screen.getByLabelText('车贴(元)')
  await turn('对应薪级', '二级')
  await expect.element(amount).toHaveValue('800.00')
  await fill('车贴(元)', '650')
  // Confirming the grade that is already chosen must still count as a pick, or the typed 650 would
  // stay.
  await turn('对应薪级')
  await expect.element(amount).toHaveValue('800.00')
})

test('a booking whose answer was lost isn’t sent again unasked, nor is its cancellation taken for refused', async () => {
  await stage(() => null)
  openPage('/pages/meeting/erpMeetingReservation')
  await button('立即预约').nth(1).click()
  await turn('使用用途')
  await fill('参会人数', '3')
  await turn('预定开始时间', '09')
  await turn('预定结束时间', '10')
  await fill('会议主题', '周例会')
  await control('lose', 'erpMeetingReservation/add')
  await tap('保存')
  await says('没有收到保存结果，填写的内容仍在本页')
  await tap('保存')
  await says('上次操作没有收到答复')
  await tap('取消')
  // Two taps on save, one request: the second tap only raised the question, and "取消" declined it.
  expect(await received('erpMeetingReservation/add')).toHaveLength(1)

  await tap('关闭')
  await button('预约情况').nth(1).click()
  // The answer is lost, not the deletion: the page reports a failure, yet the list it then shows
  // is empty.
  await control('lose', 'erpMeetingReservation/delete')
  await tap('取消预约')
  await tap('确定')
  await says('取消失败，请重试!')
  await says('暂无数据')
})

test('a board that was left open overnight shows, and books, the new day', async () => {
  // Only Date is faked; timers keep running, so the waiting expectations still work.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T18:00:00') })
  onTestFinished(() => void vi.useRealTimers())
  await stage(() => null)
  openPage('/pages/meeting/erpMeetingReservation')
  await button('2026年3月20日').click()
  // Resuming on the same day keeps the chosen 20 March. Resuming after midnight moves the choice
  // to the new day, 6 March, and the booking form opens with it.
  bus.emit('appResumed')
  await expect.element(button('2026年3月20日')).toHaveAttribute('aria-pressed', 'true')
  vi.setSystemTime(new Date('2026-03-06T08:00:00'))
  bus.emit('appResumed')
  await expect.element(button('2026年3月6日')).toHaveAttribute('aria-pressed', 'true')
  await button('立即预约').nth(1).click()
  await says('2026-03-06')
})
