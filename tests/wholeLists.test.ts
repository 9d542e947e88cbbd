import { stage } from './stage'
import { expect, test } from 'vitest'
import type { VNode } from 'vue'
import { need } from '@/api/request'
import { apiOf, type BillKind } from '@/frames/bill'
import { listsOf, readList } from '@/frames/reading'
import { getUserInfo } from '@/store'

const files = import.meta.glob<Record<string, BillKind<object>>>(['/src/bills/**/*.ts', '!**/*.test.ts'], {
  eager: true,
})
const pages = import.meta.glob<{ definition?: object; (): VNode }>(['/src/pages/synergy/*.ts', '!**/*.test.ts'], {
  eager: true,
  import: 'default',
})
/** Node pages may read otherwise than the form, and leave lists out of what they send. */
const nodes = Object.entries(pages)
  .filter(([, page]) => page.definition && 'editable' in page.definition)
  .map(([path, page]): [string, BillKind<object>] => [path, { ...page().props!.kind, body: undefined }])
const forms = [...Object.values(files).flatMap(file => Object.entries(file)), ...nodes].filter(
  ([, kind]) => kind?.record && kind.number && kind.lists,
)

/** Some lists are asked for only then. */
const states = { relBillType: '1', isDeposit: '0' }

/** Eleven rows in each of a new bill's lists. Answers those that can't be read whole. */
async function cutListsOf([name, kind]: (typeof forms)[number]) {
  const lists = listsOf(kind)
  const rows = lists.map(([list]) => [list, Array.from({ length: 11 }, () => ({}))])
  const bill = { ...new kind.record!(), ...states, ...Object.fromEntries(rows), employeeId: getUserInfo().empId }
  const id = need(await (kind.add ?? apiOf(kind).add)((await kind.body?.(bill, 'draft')) ?? bill)) as string
  const read = lists.map(([list, read]) =>
    readList(read, id, Promise.resolve({ ...bill, id }), { whole: true }).then(
      found => (found.length === 10 ? [`${name}.${list}: cut at ten`] : []),
      (error: Error) => `${name}.${list}: ${error.message}`,
    ),
  )
  return (await Promise.all(read)).flat()
}

test('a form reads all rows of its bill, however many there are', async () => {
  // He leads more than ten tasks, which his resignation hands over.
  await stage(() => undefined, 'linhao')
  expect((await Promise.all(forms.map(cutListsOf))).flat()).toEqual([])
})
