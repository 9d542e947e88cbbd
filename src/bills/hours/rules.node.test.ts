/*
 * Checks the rules for a day's hours: which message, if any, `objectionTo` gives for a sum and a
 * user type, and how `inDay` cuts typed hours to tenths between 0 and 8. The first table judges
 * its rows twice, without a page and for last week.
 */
import { expect, test, vi } from 'vitest'
import { sum } from '@/utils/money'
import { inDay, objectionTo } from './rules'

// An empty module takes the place of the platform, so its real code isn't run here.
vi.mock('@/platform', () => ({}))

/**
 * Spelled out instead of imported, so that changed wording in the rules fails here.
 */
const below = '当前工时之和小于8小时，不可提交'
const mustEqual = '当前工时之和必须等于8小时才可提交'
const over = '当前工时之和大于8小时，不可提交'
const exempt = '白名单人员不用填写!'

test.each([
  // hours of the tasks, user type, today, last week
  [[0.1, 4.1, 3.8], '', undefined, undefined],
  [[8, 0, undefined], 'white', undefined, undefined],
  [['8.0'], 'coordinator', undefined, undefined],
  [[4], '', below, below],
  [[4], undefined, below, below],
  [[4], 'white', below, exempt],
  [[4], 'coordinator', mustEqual, mustEqual],
  [[4], 'full_research', mustEqual, mustEqual],
  [[4], 'product_coordinator', undefined, undefined],
  [[4], 'r_and_d_coordinator', undefined, undefined],
  [[], '', below, below],
  [[8, 0.1], '', over, over],
  [[8, 0.1], 'white', over, over],
  [[8, 0.1], 'product_coordinator', over, over],
])('%j hours of a user "%s"', (hours, userType, today, lastWeek) => {
  const total = sum(
    hours.map(fillHours => ({ fillHours })),
    'fillHours',
  )
  expect([objectionTo(total, userType), objectionTo(total, userType, 'lastWeek')]).toEqual([today, lastWeek])
})

test.each([
  ['3.14', 3.1],
  ['12', 8],
  ['-2', 0],
  ['', 0],
  ['.', 0],
  [null, 0],
  [7.5, 7.5],
])('%j counts as %d', (typed, counted) => expect(inDay(typed)).toBe(counted))
