/*
 * Checks that stored codes turn into names, that the tree is nested by code, and that an empty
 * field opens on a preset district and stores it once confirmed.
 */
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { fields } from '@/fields'
import { stage } from '#tests/stage'
import { regions, regionText, treeOf } from './regions'

// Names stop at the first code that is unknown or does not begin with the one above: 1101 is a
// city, but not one of 34, so only the province is left.
test.each([
  ['34,3401,340123', '安徽省/合肥市/肥西县'],
  ['340123', '安徽省/合肥市/肥西县'],
  ['34,3401,340999', '安徽省/合肥市'],
  ['34,1101,110101', '安徽省'],
  ['34', '安徽省'],
  ['99,9901,990101', ''],
  ['', ''],
])('%s is %s', async (value, text) => expect(await regionText(value)).toBe(text))

test('three levels, each code beginning with the one above', async () => {
  const tree = treeOf(await regions())
  expect(tree).toHaveLength(34)
  expect(tree[0]).toMatchObject({
    code: '11',
    name: '北京市',
    children: [{ code: '1101', children: expect.any(Array) }],
  })
})

test('an empty field opens at a usual place', async () => {
  const bill = reactive({ areaCode: '' })
  const f = fields(bill)
  await stage(() => f.region('areaCode', '项目地址'))
  await screen.getByRole('button', { name: '项目地址' }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  await expect.element(screen.getByRole('button', { name: '项目地址 安徽省/合肥市/肥西县' })).toBeVisible()
  expect(bill.areaCode).toBe('34,3401,340123')
})
