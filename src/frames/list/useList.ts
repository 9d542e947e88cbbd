/*
 * Holds the state behind a list page: the open tab, the search text, the filters, the paged rows
 * and a count per tab. Switching, searching, confirming and resetting change that state first and
 * then restart the paging, because the loader reads tab, keyword and confirmed filter when it
 * runs.
 */
import { computed, reactive, ref, shallowReactive, shallowRef, watch } from 'vue'
import { FailedCall } from '@/api/request'
import { usePage } from '@/platform'
import { usePagedList } from '@/utils/usePagedList'
import type { AnyList, OpenList, Tab } from './definition'

const NONE = { success: true, code: 200, message: '', result: [] }

/**
 * Drops null, undefined and '', but keeps 0 and false: { a: 0, b: '', c_dictText: 'x' } becomes {
 * a: 0 }.
 */
const filledIn = (filter: object) =>
  Object.fromEntries(Object.entries(filter).filter(([name, value]) => (value ?? '') !== '' && !/_dictText$/.test(name)))

/** What a list page shows, and what narrows it. */
export function useList(definition: AnyList) {
  const { query, scrollTo } = usePage()
  const { tabs: given = [{ title: '' }], tabsApart, filter: filterKind } = definition
  const tabs = (typeof given === 'function' ? given(query) : given).filter(Boolean) as Tab[]
  const tab = shallowRef(tabs[0]!)
  const keyword = ref('')

  const blank = () => (filterKind ? new filterKind.record() : {})
  const newFilter = () => shallowReactive({ entered: reactive(blank()), confirmed: blank() })
  const common = newFilter()
  // Without tabsApart the tabs share one filter object, so confirming on one narrows the others
  // too.
  const filters = new Map(tabs.map(one => [one, tabsApart ? newFilter() : common]))
  const filter = computed(() => filters.get(tab.value)!)
  const asked = (tab: Tab, keyword = '') => ({ query, tab, keyword, filter: filledIn(filters.get(tab)!.confirmed) })

  const rows = usePagedList(async page => (await definition.list(page, asked(tab.value, keyword.value))) ?? NONE)

  const counts = reactive(new Map<string, number>())
  watch(
    () => rows.pages,
    pages => definition.count && pages.length && counts.set(tab.value.title, rows.total),
  )

  let newestCount = 0
  async function recount() {
    const own = ++newestCount
    const isNarrowed = () => keyword.value || Object.keys(filledIn(filter.value.confirmed)).length
    const count = async (one: Tab) => {
      const answer = await definition.count?.({ pageNo: 1, pageSize: 10 }, asked(one))
      // An answer is dropped once a newer recount has begun. It was also asked without the
      // keyword, so for the open tab, while that is narrowed, the total set by the watcher above
      // stands.
      if (own !== newestCount || !answer?.success || (one === tab.value && isNarrowed())) return
      counts.set(one.title, Array.isArray(answer.result) ? answer.result.length : (answer.result?.total ?? 0))
    }
    await Promise.all(
      tabs.map(one =>
        count(one).catch((error: unknown) => {
          // A failed call leaves that tab's count as it was; other errors reject the whole
          // recount.
          if (!(error instanceof FailedCall)) throw error
        }),
      ),
    )
  }

  function restart() {
    scrollTo(0, false)
    void rows.restart()
  }

  const acts = { query, recount, refresh: rows.refresh }
  const state = definition.setup?.(acts)
  void recount()

  return {
    rows,
    tabs,
    counts,
    keyword,
    list: computed<OpenList<Tab, unknown>>(() => ({ ...acts, state, tab: tab.value })),
    entered: computed(() => filter.value.entered),
    /** Until a tab's first rows are there, the others wait. */
    isSwitching: computed(() => rows.state === 'loading' && !rows.pages.length),
    switchTo(chosen: Tab) {
      // Must come before the assignment below, as it compares with the tab being left.
      if (tabsApart && chosen !== tab.value) keyword.value = ''
      tab.value = chosen
      restart()
    },
    search(text: string) {
      // Leaving the box for a card must not take the card away.
      if (text === keyword.value) return void rows.refresh()
      keyword.value = text
      restart()
    },
    confirm() {
      // A copy, so that later typing doesn't reach the requests before the next confirm.
      filter.value.confirmed = { ...filter.value.entered }
      restart()
    },
    /** What is entered goes back to what was confirmed. */
    dismiss: () => (filter.value.entered = reactive({ ...filter.value.confirmed })),
    reset() {
      // Fills the existing object, which the map and tabs without their own filter keep pointing
      // to.
      Object.assign(filter.value, newFilter())
      if (filterKind?.resetsSearch) keyword.value = ''
      restart()
    },
  }
}
