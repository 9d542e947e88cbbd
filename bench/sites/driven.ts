// The app with its pages in reach of the measures. Its calls are held and let through together, turn by turn.
import '@/main'
import { openTask, type TaskListItem, type WorkTab } from '@/frames/tasks'
import { pageFile, pages } from '@/pages'
import { openPage, relaunch, storage, type Query } from '@/platform'

type Opening = { path: string; token: string } & ({ url: string; query?: Query } | { task: TaskListItem; tab: WorkTab })

let held: { url: string; answer: Promise<unknown>; release: () => void }[] | undefined

const send = window.fetch
window.fetch = async (url, options) => {
  const answer = send(url, options).then(async got => ({ status: got.status, text: await got.text() }))
  if (held) await new Promise<void>(release => held!.push({ url: String(url), answer, release }))
  const { status, text } = await answer
  return { status, text: async () => text } as Response
}

const frame = () => new Promise(done => requestAnimationFrame(() => setTimeout(done)))

/** The process's history is no part of the bill. */
function isWhole(path: string) {
  const body = document.querySelector(`[data-route="${path}"] .page__body`)
  if (!body?.childElementCount) return false
  return [...body.querySelectorAll('[aria-label=加载中], .van-skeleton')].every(one => one.closest('[data-tab=流程]'))
}

/** Answers the calls of each turn, and after how many turns nothing on the page was still to come. */
async function open(opening: Opening) {
  const turns: string[][] = []
  let trips: number | undefined
  held = []
  storage.set('ACCESS_TOKEN', `Bearer ${opening.token}`)
  if ('task' in opening) void openTask(opening.task, opening.tab)
  else openPage(opening.url, opening.query)

  for (let idle = 0; idle < (trips === undefined ? 60 : 1); idle++) {
    await frame()
    if (isWhole(opening.path)) trips ??= turns.length
    const calls = held.splice(0)
    if (!calls.length) continue
    turns.push(calls.map(call => decodeURIComponent(call.url.split('/miniProgramGateway')[1] ?? call.url)))
    await Promise.allSettled(calls.map(call => call.answer))
    for (const call of calls) call.release()
    idle = -1
  }
  held = undefined
  return { turns, trips }
}

async function close() {
  relaunch('/pages/mine/mine')
  do await frame()
  while (document.querySelectorAll('.page').length > 1)
}

Object.assign(window, {
  app: {
    open,
    close,
    paths: pages.filter(page => !page.meta.isTabBar).map(page => page.path),
    load: (paths: string[]) => Promise.all(paths.map(path => pageFile(path)!())).then(() => {}),
  },
})
