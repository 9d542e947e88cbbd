import { fill, isAt, tap } from '#tests/roads/taps'
import { received, stage } from '#tests/stage'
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
