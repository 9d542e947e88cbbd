/*
 * Feeds mismatches a small table with one fault of each kind and expects exactly two messages, the
 * missing file first.
 */
import { expect, test } from 'vitest'
import { mismatches } from './pagesHaveFiles'

test('a page without a file is found, and a file without a page', () => {
  const pages = ['/pages/a/form', '/pages/a/board', '/pages/a/lost'].map(path => ({ path }))
  // Only the keys are read, so 0 will do.
  const pageFiles = { './pages/a/form.ts': 0, './pages/a/board.vue': 0, './pages/a/helper.ts': 0 }
  expect(mismatches({ pages, pageFiles })).toEqual([
    expect.stringContaining('/pages/a/lost has no file'),
    expect.stringContaining('/pages/a/helper is no page'),
  ])
})
