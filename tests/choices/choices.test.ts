/*
 * Puts the forms that the shared frames draw through `correctAll`, at each place where the samples
 * open them, and fails on what a choice leaves behind or takes away. The user and the dictionaries
 * come from the gateway and go into storage first; after that, requests are answered with marks
 * that tell which choice brought a value. The faults of all runs of a page are merged and then
 * compared with those that `keptOn` allows for it.
 */
import { origin } from '../world'
import { beforeAll, describe, expect, test, vi } from 'vitest'
import { signIn } from '#gateway/client'
import type { Way } from '#gateway/ways'
import { rawRequest, request } from '@/api/request'
import type { At } from '@/frames/at'
import { billForm, nodeEdit, plainForm } from '@/frames/form'
import { storage } from '@/platform'
import { correctAll } from './correct'
import { keptOn } from './kept'
import { answerTo } from './marks'
import type { Page } from './openForm'

const HINT = `A choice leaves something behind, or takes something away.

"关联项目: year (after another 所属团队)": the former project is gone, and the year that it had brought is still in the bill.
  Empty it where the project goes: in the "onPick" of 所属团队.
"关联项目 again (takes year)": confirming the project that stood has emptied the year.
  Drop "again", or write only what is missing: the last argument of "onPick" tells whether the value is another one.
Where the business wants it so, name it in tests/choices/kept.ts.
`

// Every question is answered with yes, and nothing opens.
vi.mock('@/platform/dialogs/modal', async original => ({ ...(await original<object>()), modal: async () => true }))
vi.mock('@/platform/dialogs/toast', () => ({ toast: async () => {} }))
vi.mock('@/platform/dialogs/ask', () => ({ ask: async () => undefined }))
vi.mock('@/qx-components/pickerEngine/pickRecords', () => ({ pickRecords: async () => undefined }))

/**
 * Loaded eagerly because `test.each` needs the list of pages while the tests are being collected,
 * before `beforeAll` runs.
 */
const files = import.meta.glob<Page>(['/src/pages/**/*.ts', '!**/*.test.ts'], { eager: true, import: 'default' })
/**
 * An empty page of each frame serves as a sample: a page belongs to a frame if calling it gives
 * the same `type`.
 */
const frames = [billForm, plainForm, nodeEdit].map(frame => (frame as typeof billForm)({}, { sections: () => [] }))
const frameOf = (page: object) => (page as Page)().type
/** All forms and node pages that a frame draws: of those written by hand nobody can tell the fields. */
const forms = Object.entries(files)
  .filter(([, page]) => page?.definition && frames.map(frameOf).includes(frameOf(page)))
  .map(([file, page]): [string, Page] => [file.slice('/src'.length, -'.ts'.length), page])

/**
 * Filled in `beforeAll`, so `placesOf` may be called only while a test runs.
 */
let ways: Way[]

beforeAll(async () => {
  const user = await signIn(origin, 'zhoumin')
  storage.set('userInfo', (await user.get('/api/erpmng/sys/oauth/userInfo')).result.userInfo)
  storage.set('getDictItemsCode', (await user.get('/api/erpmng/sys/dict/queryAllDictItems')).result)
  ways = await (await fetch(`${origin}/__ways`)).json()

  // This has to come after the real reads above. `request` answers in an envelope, `rawRequest`
  // with the bare answer; both pass the question on, so that its marks are traced into the answer.
  for (const method of ['get', 'post', 'put', 'delete'] as const) {
    const said = { success: true, code: 200, message: '' }
    vi.spyOn(request, method).mockImplementation(async (_, data) => ({ ...said, result: answerTo(data) as never }))
    vi.spyOn(rawRequest, method).mockImplementation(async (_, data) => answerTo(data) as never)
  }
})

/** Where the samples open a page: under each of its addresses, and at each node. */
function placesOf(path: string): At[] {
  const places = ways
    .filter(way => way.page.split('?')[0] === path)
    .map(way => {
      const query = Object.fromEntries(new URLSearchParams(way.page.split('?')[1]))
      // Kept as text because a Set compares objects by identity and would not drop equal places.
      return JSON.stringify({ query, node: query.node ?? '', taskKey: way.by === 'to-do' ? way.node : '' })
    })
  const nowhere = JSON.stringify({ query: {}, node: '', taskKey: '' })
  return [...new Set(places.length ? places : [nowhere])].map(place => JSON.parse(place) as At)
}

describe('a corrected choice leaves nothing behind, and a confirmed one takes nothing away', () => {
  test.each(forms)('%s', async (path, page) => {
    // By fault, the ways in which it came about. Each place is run twice, with all choices filled
    // in and with only the required ones, since a fault may show in just one of them.
    const found = new Map<string, Set<string>>()
    for (const at of placesOf(path))
      for (const fillsAll of [true, false])
        for (const [fault, how] of await correctAll(page, at, { fillsAll }))
          found.set(fault, new Set([...(found.get(fault) ?? []), ...how]))

    const kept = keptOn(path)
    // A list's name stands for all of its rows' entries.
    const names = (one: string) => (fault: string) => fault === one || fault.startsWith(`${one}.`)
    // The dot matters: a kept "A: list" also covers "A: list.price", but not "A: listPrice".
    const faults = [...found].filter(([fault]) => !kept.some(one => names(one)(fault)))
    const lines = faults.map(([fault, how]) => `${fault} (${[...how].join(', ')})`)
    expect(lines, HINT).toEqual([])
    // Kept faults that no run has met fail the test too, so the list can't outlive its reasons.
    const mended = kept.filter(one => ![...found.keys()].some(names(one)))
    expect(mended, 'This no longer happens: take it out of tests/choices/kept.ts.').toEqual([])
  })
})
