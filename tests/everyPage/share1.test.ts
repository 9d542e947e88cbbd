/*
 * Tests the pages at index 0, 7, 14 and on, and checks the gateway's ways once.
 */
import { everyPage, ways } from './everyPage'
import { expect, test } from 'vitest'
import { pages } from '@/pages'

test('the samples name no page that the app has never heard of', () => {
  const known = pages.map(page => page.path)
  expect(ways.map(way => way.page).filter(page => !known.includes(page.split('?')[0]))).toEqual([])
})

everyPage(1)
