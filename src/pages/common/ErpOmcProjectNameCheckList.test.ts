/*
 * Follows the requests of the project name list in a browser: the first load, a search and a
 * reset.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openPage } from '@/platform'
import { received, stage } from '#tests/stage'

test('names are searched as typed, and a reset lists all projects again', async () => {
  await stage(() => '')
  openPage('/pages/common/ErpOmcProjectNameCheckList')
  await expect.element(screen.getByText('单据编号').first()).toBeVisible()
  // Only requests for page 1 count, so further pages loaded by scrolling don't disturb the
  // expected sequence.
  const searches = async () =>
    (await received('queryProjectByNameAndOwnerUnit')).map(({ query }) => query).filter(({ pageNo }) => pageNo === '1')
  const all = { column: 'createTime', order: 'desc', pageNo: '1', pageSize: '10' }
  const found = { ...all, projectName: '河道' }
  await screen.getByRole('textbox', { name: '项目名称' }).fill('河道')
  await screen.getByRole('button', { name: '确定' }).click()
  // Two searches sent together may arrive in any order.
  await expect.poll(searches).toEqual([all, found])
  // The search has arrived by now, so the order of the last two requests is certain.
  await screen.getByRole('button', { name: '重置' }).click()
  await expect.element(screen.getByRole('textbox', { name: '项目名称' })).toHaveValue('')
  // The third request must lack `projectName` altogether, not carry an empty one.
  await expect.poll(searches).toEqual([all, found, all])
})
