/**
 * Mirrors the page stack in the browser's history, so that the browser's back button, the address line and a
 * reload work. The stack changes at once, history answers later: its steps wait for each other.
 */
interface Mark {
  depth: number
  /** The page was opened with a message, which a reload loses. */
  needsMessage?: boolean
}

let depth = 0
let steps: Promise<void> = Promise.resolve()
let arrived: (() => void) | undefined
let back: (pages: number) => boolean = () => true

const then = (step: () => void | Promise<void>) => (steps = steps.then(step))
const write = (how: 'pushState' | 'replaceState', url: string, mark: Mark) => history[how](mark, '', `#${url}`)

function move(by: number) {
  return new Promise<void>(resolve => {
    const timer = setTimeout(() => arrived?.(), 400)
    arrived = () => {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    history.go(by)
  })
}

export const address = {
  /** The page that the address names, with what is known of how it was opened. */
  read() {
    const mark = history.state as Mark | null
    return { url: location.hash.replace(/^#/, ''), needsMessage: !!mark?.needsMessage, alone: mark?.depth === 0 }
  },
  /** The pages that the app starts with. Writing makes the browser lay out the page, so the first one is drawn before. */
  start(urls: string[], drawn: Promise<void>) {
    const known = (history.state as Mark | null)?.depth ?? 0
    depth = urls.length - 1
    void then(async () => {
      await drawn
      // A reload may have fewer pages left than there were, and an address typed into a new tab has none below it.
      if (known) await move(-known)
      urls.forEach((url, depth) => write(depth ? 'pushState' : 'replaceState', url, { depth }))
    })
  },
  push(url: string, needsMessage: boolean) {
    const mark = { depth: ++depth, needsMessage }
    void then(() => write('pushState', url, mark))
  },
  replace(url: string, needsMessage = false) {
    const mark = { depth, needsMessage }
    void then(() => write('replaceState', url, mark))
  },
  back(pages: number) {
    if (pages < 1) return
    depth -= pages
    void then(() => move(-pages))
  },
  /** Calls back when the user went back by the browser's means; answering false puts the address back. */
  onBack(listener: (pages: number) => boolean) {
    back = listener
  },
  settled: () => steps,
}

globalThis.window?.addEventListener('popstate', event => {
  if (arrived) return arrived()
  const to = (event.state as Mark | null)?.depth
  if (to === undefined || to === depth) return
  const pages = depth - to
  if (pages > 0 && back(pages)) depth = to
  else void then(() => move(pages))
})
