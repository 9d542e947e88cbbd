/*
 * Listens to errors, console output and requests while a page is visited, and tells when the app
 * has come to rest. `watch` has to be called before the app opens, and `stop` afterwards, or its
 * spies and listeners would pile up.
 */
import { expect, vi } from 'vitest'
import { currentPage } from '@/platform/stack/pages'

const JUNK = /\b(undefined|NaN|Invalid Date)\b|\[object \w+\]|重试$/
const LOADING = '[aria-label=加载中], [aria-label=刷新中], .van-loading, .van-skeleton'

const visible = <E extends HTMLElement>(selector: string) =>
  [...document.querySelectorAll<E>(selector)].filter(one => one.checkVisibility())

const idle = () => new Promise(resolve => setTimeout(() => requestIdleCallback(resolve, { timeout: 300 }), 40))

/** Collects what goes wrong in the app until it is stopped. */
export function watch() {
  const problems: string[] = []
  const ended = new AbortController()
  addEventListener('error', event => problems.push(`uncaught ${event.error ?? event.message}`), ended)
  addEventListener('unhandledrejection', event => problems.push(`uncaught ${event.reason}`), ended)

  const { fetch } = window
  let [asked, answered] = [0, 0]
  const spies = [
    vi.spyOn(console, 'error').mockImplementation(first => problems.push(String(first))),
    vi.spyOn(console, 'warn').mockImplementation(first => /^\[Vue warn]/.test(first) && problems.push(first)),
    vi.spyOn(window, 'fetch').mockImplementation(async (url, options) => {
      asked++
      try {
        const answer = await fetch(url, options)
        const body = await answer.clone().text()
        if (!answer.ok) problems.push(`HTTP ${answer.status} ${body}`)
        return answer
      } finally {
        answered++
      }
    }),
  ]

  // Counts are compared across the pause, so a request that starts and ends within it still makes
  // this round unquiet. Failed requests count as answered too.
  async function isQuiet() {
    const before = asked
    const wasWaiting = answered < asked
    await idle()
    const isDrawn = !!currentPage()?.mounted
    return !wasWaiting && asked === before && isDrawn && !visible(LOADING).length
  }

  return {
    /** Waits until nothing travels and nothing loads. */
    settle: () => expect.poll(isQuiet, { interval: 1, message: 'It stays loading' }).toBe(true),
    problems() {
      const typed = visible<HTMLInputElement>('input, textarea').map(one => one.value || one.placeholder)
      const lines = [...document.body.innerText.split('\n'), ...typed]
      // Texts are read at the moment of the call, so it has to come while the page still stands.
      // Repeated lines are reported once.
      return [...new Set([...problems, ...lines.filter(line => JUNK.test(line)).map(line => `shows "${line}"`)])]
    },
    stop() {
      ended.abort()
      for (const spy of spies) spy.mockRestore()
    },
  }
}
