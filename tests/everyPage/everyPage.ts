/*
 * Opens pages of the app in each way known for them and gathers what goes wrong. `everyPage`
 * registers one test per page of its share; `visitsOf` turns the gateway's ways and the two tables
 * of behindTaps.ts into visits, and `problemsOf` plays each visit in a freshly opened app under
 * `watch`. Visits of one file must run one after another, since they share the document, the
 * storage and the `isWorldChanged` flag.
 */
import { origin } from '../world'
import { expect, inject, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import type { Way } from '#gateway/ways'
import { erpActDeformDraftRecordList, myApplyProcessList, taskList } from '@/api'
import { need, rowsOf, type Envelope, type PageResult } from '@/api/request'
import { openDraft, openTask, type DraftListItem, type TaskListItem } from '@/frames/tasks'
import { pageFile, pages } from '@/pages'
import { currentRoute, openPage } from '@/platform'
import { getUserInfo, useStore } from '@/store'
import { openApp } from '../openApp'
import { control } from '../stage'
import { behindTaps, byAddress, type Tap } from './behindTaps'
import { watch } from './watch'

const HOME = '/pages/home/home'
/** A tab page that asks the gateway for little. */
const QUIET = '/pages/mine/mine'

const user = 'zhoumin'

/** Somebody starts the app at a tab page and takes some steps. */
interface Visit {
  /**
   * Names the visit in reports, and its beginning is what `by` in behindTaps.ts is compared with,
   * so it has to start with the kind of way.
   */
  how: string
  user: string
  start: string
  steps: (() => unknown)[]
  /** It may leave the samples changed: a bill moved on, a task claimed, a message read. */
  writes?: boolean
}

/**
 * Fetched while the module loads, because `visitBy` and the check in share1.test.ts need the list
 * at hand.
 */
export const ways: Way[] = await (await fetch(`${origin}/__ways`)).json()

async function rowOf<Row>(list: (query: object) => Promise<Envelope>, fits: (row: Row) => boolean) {
  const query = { pageSize: -1, userName: getUserInfo().username }
  return rowsOf(need(await list(query)) as PageResult<Row>).find(fits) ?? expect.fail('Its list lacks the row')
}

const taskOf = (list: typeof taskList, process: string) =>
  rowOf<TaskListItem>(list, row => row.processInstanceId === process)

/** The first thing in sight with that text or label; a popup comes before the page. */
async function tap(name: Tap) {
  const exact = { exact: true }
  const named = screen
    .getByText(name, exact)
    .or(screen.getByLabelText(name, exact))
    .or(screen.getByPlaceholder(name, exact))
  const target = await vi.waitFor(() => {
    // Headings and labels are left out because they may repeat the text of the thing meant. While
    // nothing fits, `expect.fail` throws and `waitFor` tries again.
    const found = named.elements().filter(one => one.checkVisibility() && !one.closest('h1, h2, h3, label'))
    return found.find(one => one.closest('[role=dialog]')) ?? found[0] ?? expect.fail(`No "${name}" to tap`)
  })
  ;(target as HTMLElement).click()
}

export function visitBy(way: Way): Visit {
  const visit = (how: string, ...steps: Visit['steps']) => ({ how, user: way.user, start: QUIET, steps })
  switch (way.by) {
    case 'menu':
      return { ...visit(`menu ${way.title}`, () => tap(way.title)), start: HOME }
    case 'draft':
      return visit(`draft ${way.id}`, async () =>
        openDraft(await rowOf<DraftListItem>(erpActDeformDraftRecordList, row => row.dataId === way.id)),
      )
    case 'to-do':
      return {
        ...visit(`to-do ${way.id} at ${way.node}`, async () => {
          await control('bring', way.id, way.node)
          await openTask(await taskOf(taskList, way.process), '待办')
        }),
        writes: true,
      }
    case 'started':
      return visit('started', async () => openTask(await taskOf(myApplyProcessList, way.process), '发起'))
  }
}

function visitsOf(path: string): Visit[] {
  const [behind, query] = [behindTaps[path], byAddress[path]]
  // A way's page may carry a query, so only the part before the question mark is compared.
  const visits = ways.filter(way => way.page.split('?')[0] === path && !(behind && way.by === 'menu')).map(visitBy)
  if (pages.some(page => page.path === path && page.meta.isTabBar))
    visits.push({ how: 'tab', user, start: path, steps: [] })
  if (query) visits.push({ how: 'address', user, start: QUIET, steps: [() => openPage(path, query)] })
  // Recursion: the opener may itself be a chain of taps. If `from` has no fitting visit, none is
  // added here, and a page left without visits fails its test.
  const opener = behind && visitsOf(behind.from).find(({ how }) => how.startsWith(behind.by ?? ''))
  if (opener)
    visits.push({
      ...opener,
      how: [opener.how, ...behind.taps].join(' > '),
      user: behind.as ?? opener.user,
      steps: [...opener.steps, ...behind.taps.map(name => () => tap(name))],
      writes: true,
    })
  return visits
}

let isWorldChanged = false

async function problemsOf(path: string, { user, start, steps, writes = false }: Visit) {
  // A reset copies all samples, and every other test file waits for the gateway meanwhile.
  if (isWorldChanged) await fetch(`${origin}/__reset`)
  // Set before the visit runs, so that one which breaks off halfway also causes a reset before the
  // next.
  isWorldChanged = writes
  const app = watch()
  try {
    await openApp(start, user)
    await Promise.all([useStore().actionsSetIndexList(), useStore().getDictItemsFromCache()])
    for (const step of steps) {
      await app.settle()
      await step()
    }
    await expect.poll(currentRoute, { message: 'It leads elsewhere' }).toBe(path)
    await app.settle()
    return app.problems()
  } catch (error) {
    // The problems seen so far go first, as they may explain why the step failed.
    return [...app.problems(), `${error} (at ${currentRoute()})`]
  } finally {
    app.stop()
  }
}

/** As many as run at once on eight cores. */
const SHARES = 7

/** One of the equal shares of all pages: files run side by side, the tests of a file don't. */
export function everyPage(share: number) {
  const wanted = new RegExp(inject('pages'))
  // Share 1 takes the pages at 0, 7, 14 and so on, share 7 those at 6, 13, 20.
  for (const { path } of pages.filter((_, index) => index % SHARES === share - 1))
    test.runIf(wanted.test(path))(path, async () => {
      const visits = visitsOf(path)
      expect(visits, 'Neither the samples nor behindTaps.ts lead here').not.toEqual([])
      // Awaited outside `problemsOf`, so a page file that fails to load ends the test before any
      // visit.
      await pageFile(path)()
      const problems: string[] = []
      for (const visit of visits)
        for (const problem of await problemsOf(path, visit)) problems.push(`${visit.how} (${visit.user}): ${problem}`)
      // Compared as one text, so a failure shows the problems of all visits together.
      expect(problems.join('\n')).toBe('')
    })
}
