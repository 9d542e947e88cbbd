import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { signIn } from '#gateway/client'
import { openPage } from '@/platform'
import { button, fill, says, tap, turn } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { origin } from '#tests/world'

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
  expect(await received('erpCarUsing/edit')).toHaveLength(1)
  expect(screen.getByText('部门负责人审批').query()).toBeNull()
})

test('a draft that never said whether it is a bid is asked again before it is submitted', async () => {
  const user = await signIn(origin, 'zhoumin')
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
  await turn('对应薪级')
  await expect.element(amount).toHaveValue('800.00')
})
