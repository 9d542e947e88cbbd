/*
 * Works the contract change forms as a user does: opens a form, chooses an archived contract in
 * the field 合同编号, waits for its entries, then saves or submits. The stage answers the requests,
 * `control` replaces an answer, and `received` shows what was sent.
 */
import { fill, isAt, says, tap } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { openPage } from '@/platform'

test.each([
  '/pages/contract/ErpOmcContractApplicationChangeForm',
  '/pages/contract/ErpOmcPayContractManagerChangeForm',
])('%s keeps the edits when the same contract is confirmed again', async form => {
  const screen = await stage(() => undefined)
  const firstContract = screen.getByRole('radio', { name: /合同编号/ }).first()
  openPage(form)
  await screen.getByLabelText('合同编号').click()
  await firstContract.click()
  await tap('确定')
  // The edit has to wait until the contract has filled the form, or the arriving name could
  // overwrite it.
  await expect.element(screen.getByLabelText('合同名称')).not.toHaveValue('')
  await isAt(form)
  await fill('合同名称', '改过的名称')

  await screen.getByLabelText('合同编号').click()
  await expect.element(firstContract).toBeChecked()
  await tap('确定')
  await isAt(form)
  // Saving waits for a choice that is under way.
  await tap('保存')
  await isAt('/stage')
  expect((await received('erpOmcContractManager/add')).at(-1)!.body).toMatchObject({ htmc: '改过的名称' })
})

test.each([
  '/pages/contract/ErpOmcContractApplicationChangeForm',
  '/pages/contract/ErpOmcPayContractManagerChangeForm',
  '/pages/contract/ErpOmcCollectContractManagerForm?lx=2',
])('%s draws no number for a contract that has none', async form => {
  const screen = await stage(() => undefined)
  openPage(form)
  await screen.getByLabelText('合同编号').click()
  // Some answers wrap the record like a page.
  const result = { records: { id: '1', htmc: '没有编号的合同', bchte: 5 } }
  // This record bears a name and an amount but no number. Its 5 is shown as 伍元整, so the record
  // inside `records` has been taken, while submitting still stops at the empty number.
  await control('refuse', 'erpOmcContractManagerFinal/queryById', {
    body: { success: true, code: 200, result },
    times: 2,
  })
  await screen
    .getByRole('radio', { name: /合同编号/ })
    .first()
    .click()
  await tap('确定')
  await expect.element(screen.getByLabelText('合同名称')).toHaveValue('没有编号的合同')
  await says('伍元整')
  await tap(/^保存(并)?提交$/)
  await says('请输入单据编号!')
})
