import { computed, proxyRefs, ref, shallowRef } from 'vue'
import { FailedCall, need, Refusal, rowsOf, type Envelope, type PageResult } from '@/api/request'
import { toast } from '@/platform'

export interface PageAsked {
  /** From 1. */
  pageNo: number
  pageSize: number
}

type Answer<Row> = Envelope<PageResult<Row> | Row[] | null>

export interface PagedListOptions<Row> {
  pageSize?: number
  /** What tells the end: a page that is not full, the server's count of pages, or the first answer, which holds all. */
  end?: 'short' | 'counted' | 'whole'
  /** Which rows of a page to show, where not all are. */
  choose?: (page: Row[], before: Row[]) => Row[]
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>

/** Of a longer list only so many pages are read in one go. */
const MOST_PAGES = 25

const countIn = (answer: PageResult | unknown[] | null) => (answer && !Array.isArray(answer) ? answer.total : undefined)

/**
 * A list that is read page by page: one load at a time, a failed page is asked for again, and an answer that a
 * search or a refresh has overtaken is dropped. `<PagedList>` shows it and asks for more as the user scrolls.
 */
export function usePagedList<Row>(
  read: (page: PageAsked) => Promise<Answer<Row>>,
  options: PagedListOptions<Row> = {},
) {
  const { pageSize = 10, end = 'short', choose = page => page } = options
  const pages = shallowRef<Row[][]>([])
  const state = ref<'more' | 'loading' | 'failed' | 'end'>('more')
  const problem = ref('')
  const total = ref(0)
  const rows = computed(() => pages.value.flat())
  /** As the last answer told. */
  let count: number | undefined
  let newest = 0

  function isLast(answer: PageResult<Row> | Row[] | null, { pageNo, pageSize }: PageAsked) {
    const { length } = rowsOf(answer)
    if (!length || end === 'whole') return true
    if (end === 'short' || !answer || Array.isArray(answer)) return length < pageSize
    return answer.pages === undefined ? pageNo * pageSize >= answer.total : pageNo >= answer.pages
  }

  function inPages(found: Row[]) {
    const starts = Array.from({ length: Math.ceil(found.length / pageSize) || 1 }, (_, index) => index * pageSize)
    return starts.map(start => found.slice(start, start + pageSize))
  }

  const upTo = (page: number) => ({ pageNo: 1, pageSize: pageSize * Math.min(page, MOST_PAGES) })

  async function load(asked: PageAsked) {
    const own = ++newest
    const isRefresh = asked.pageNo === 1
    const before = state.value === 'loading' ? 'more' : state.value
    state.value = 'loading'
    try {
      let answer = need(await read(asked))
      if (own !== newest) return
      if (!isRefresh && (countIn(answer) ?? count) !== count) {
        // Rows have come or gone meanwhile, and shifted the pages: this one would leave some out.
        asked = upTo(asked.pageNo)
        answer = need(await read(asked))
        if (own !== newest) return
      }
      const loaded = asked.pageNo === 1 ? [] : pages.value
      pages.value = [...loaded, ...inPages(choose(rowsOf(answer), loaded.flat()))]
      count = countIn(answer)
      total.value = count || rows.value.length
      state.value = isLast(answer, asked) ? 'end' : 'more'
    } catch (error) {
      if (own !== newest) return
      if (error instanceof FailedCall) console.warn('出错了', error)
      else if (!(error instanceof Refusal)) console.error('出错了', error)
      problem.value = error instanceof Refusal ? error.message : ''
      // Rows that are there stay usable when only their refresh has failed.
      const hadRows = isRefresh && pages.value.length > 0
      state.value = hadRows ? before : 'failed'
      if (hadRows) void toast(problem.value)
    }
  }

  return proxyRefs({
    pages,
    rows,
    state,
    /** Why the last load failed, in the server's words. */
    problem,
    /** How many there are on the server, as far as it tells. */
    total,
    isEmpty: computed(() => state.value === 'end' && !rows.value.length),
    /** The next page, or once more the one that failed. */
    async more() {
      if (state.value === 'more' || state.value === 'failed') await load({ pageNo: pages.value.length + 1, pageSize })
    },
    /** From the first page on; the rows stay until the new ones are there. */
    refresh: () => load(upTo(1)),
    /** All that is shown, in one go: nobody loses their place. Only very long lists are cut. */
    reload: () => load(upTo(pages.value.length || 1)),
    /** The same for a new search or filter: the old rows go at once. */
    async restart() {
      pages.value = []
      await load(upTo(1))
    },
  })
}
