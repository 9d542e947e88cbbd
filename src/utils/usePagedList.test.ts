/*
 * Drives `usePagedList` and `latest` with answers that each test releases by hand, so it decides
 * which load ends first. Each read leaves an entry in `asked`, in the order of the requests, and
 * the test checks its page and then answers or fails it. Loads are started with `void`, since
 * awaiting one would wait for an answer that is yet to be given.
 */
import { expect, test, vi } from 'vitest'
import type { Envelope } from '@/api/request'
import { latest } from './latest'
import { usePagedList, type PageAsked } from './usePagedList'

type Answer = Envelope<{ records: number[]; total: number; current: number; pages: number }>

/** Answers when the test says so. */
function server() {
  const asked: {
    page: PageAsked
    answer: (rows: number[], pages?: number, total?: number) => Promise<void>
    fail: (message: string) => Promise<void>
  }[] = []
  // A timer fires only after the pending promise callbacks have run, so by then `load` has taken
  // in the answer or sent its second read.
  const settled = () => new Promise<void>(resolve => setTimeout(resolve))
  const read = (page: PageAsked) =>
    new Promise<Answer>(resolve =>
      asked.push({
        page,
        answer(records, pages = 9, total = 99) {
          resolve({
            success: true,
            code: 200,
            message: '',
            result: { records, total, current: page.pageNo, pages },
          })
          return settled()
        },
        fail(message) {
          resolve({ success: false, code: 500, message, result: null as never })
          return settled()
        },
      }),
    )
  return { asked, read }
}
const ten = (from: number) => Array.from({ length: 10 }, (_, index) => from + index)

test('loads page after page, one at a time, until one is not full', async () => {
  const { asked, read } = server()
  const list = usePagedList(read)
  void list.more()
  // The first call has set `loading` before its first await, so this one asks for nothing.
  void list.more()
  expect(asked).toHaveLength(1)
  await asked[0]!.answer(ten(0))
  expect(list.state).toBe('more')
  void list.more()
  await asked[1]!.answer([10])
  expect([list.rows.length, list.state, asked[1]!.page.pageNo]).toEqual([11, 'end', 2])
  await list.more()
  expect(asked).toHaveLength(2)
})

test('asks again for a page that failed', async () => {
  const { asked, read } = server()
  const list = usePagedList(read)
  void list.more()
  await asked[0]!.answer(ten(0))
  void list.more()
  await asked[1]!.fail('查询超时')
  expect([list.state, list.problem, list.rows.length]).toEqual(['failed', '查询超时', 10])
  void list.more()
  await asked[2]!.answer(ten(10))
  expect([asked[2]!.page.pageNo, list.rows.length]).toEqual([2, 20])
})

test('rows that have gone meanwhile leave no gap: all that is shown is read again, or the page is asked for once more', async () => {
  const { asked, read } = server()
  const list = usePagedList(read)
  void list.more()
  await asked[0]!.answer(ten(0))
  void list.more()
  // The total falls from 99 to 96 and page 2 now starts at 13: rows 10 to 12 have moved up to page
  // 1, and appending this answer would skip them. So 2 × 10 rows are read from the first page.
  await asked[1]!.answer(ten(13), 9, 96)
  expect(asked[2]!.page).toEqual({ pageNo: 1, pageSize: 20 })
  await asked[2]!.fail('查询超时')
  expect([list.state, list.rows.length]).toEqual(['failed', 10])
  // The count is stored only on success, so it is still 99. Page 2 is asked for again, its 96
  // differs once more, and the wide read follows as the fifth request.
  void list.more()
  await asked[3]!.answer(ten(13), 9, 96)
  await asked[4]!.answer([...ten(3), ...ten(13)], 9, 96)
  expect([list.state, list.pages]).toEqual(['more', [ten(3), ten(13)]])
})

test('drops what a new search has overtaken, also its failure', async () => {
  const { asked, read } = server()
  const list = usePagedList(read)
  void list.more()
  void list.restart()
  void list.restart()
  // Only the third load has the newest number; the other two return before they touch rows or
  // state.
  await asked[2]!.answer([3])
  await asked[0]!.answer(ten(0))
  await asked[1]!.fail('查询超时')
  expect([list.rows, list.state]).toEqual([[3], 'end'])
})

test('keeps its rows when a refresh fails', async () => {
  const { asked, read } = server()
  const list = usePagedList(read)
  void list.more()
  await asked[0]!.answer(ten(0))
  void list.refresh()
  await asked[1]!.fail('查询超时')
  expect([list.rows.length, list.state]).toEqual([10, 'more'])
})

// Ten rows fill a page, so `short` goes on whatever the server's count says. `counted` ends at
// page 1 of 1, but not at page 1 of 2, however few the rows.
test.each([
  { end: 'short', rows: 10, pages: 1, state: 'more' },
  { end: 'counted', rows: 10, pages: 1, state: 'end' },
  { end: 'counted', rows: 3, pages: 2, state: 'more' },
  { end: 'whole', rows: 25, pages: 9, state: 'end' },
] as const)('tells the end: $end, $rows rows, $pages pages', async ({ end, rows, pages, state }) => {
  const { asked, read } = server()
  const list = usePagedList(read, { end })
  void list.more()
  await asked[0]!.answer(Array(rows).fill(0), pages)
  expect(list.state).toBe(state)
})

test('the end is judged by all rows, also when not all are shown', async () => {
  const { asked, read } = server()
  const list = usePagedList(read, {
    // Ten sevens leave one row to show; judged by that, 1 < 10 would end the list too early.
    choose: (page, before) => page.filter((row, index) => !before.includes(row) && page.indexOf(row) === index),
  })
  void list.more()
  await asked[0]!.answer(Array(10).fill(7))
  expect([list.rows, list.state]).toEqual([[7], 'more'])
})

test('latest: only the newest call comes back', async () => {
  const answers: ((text: string) => void)[] = []
  const look = latest((_id: string) => new Promise<string>(resolve => answers.push(resolve)))
  const seen = vi.fn()
  void look('a').then(seen)
  void look('b').then(seen)
  answers[1]!('B')
  answers[0]!('A')
  await new Promise(resolve => setTimeout(resolve))
  expect(seen).toHaveBeenCalledExactlyOnceWith('B')
})
