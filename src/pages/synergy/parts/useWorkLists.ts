import { computed, nextTick, ref } from 'vue'
import type { Envelope, PageResult } from '@/api/request'
import type { DraftListItem } from '@/frames/tasks'
import { setBadge, setPushBadge } from '@/platform'
import { dictItems, type DictItem } from '@/utils/dictionaries'
import { latest } from '@/utils/latest'
import { usePagedList, type PageAsked, type PagedListOptions } from '@/utils/usePagedList'
import { keyOfTask, readDrafts, taskLists, type Filters } from './workLists'

const ALL: DictItem = { text: '全部', title: '全部', value: '' }

/** A new task shifts the pages, also when another one goes: what is shown already comes again. */
const unseen = <Row>(idOf: (row: Row) => string): PagedListOptions<Row> => ({
  pageSize: 20,
  end: 'counted',
  choose(page, before) {
    const known = new Set(before.map(idOf))
    return page.filter(row => !known.has(idOf(row)))
  },
})

/** The five work lists under one pair of filters. Each keeps its rows while another one is looked at. */
export function useWorkLists(
  { tabValue, dictValue }: { tabValue?: string; dictValue?: string },
  onLoadAgain: () => void,
) {
  const tab = ref(Number(tabValue) in [...taskLists, readDrafts] ? Number(tabValue) : 0)
  const types = ref([ALL])
  const type = ref(0)
  const text = ref('')
  const toDoCount = ref(0)

  async function readTypes() {
    if (types.value.length > 1) return
    const found = await dictItems('bpm_process_type').catch(() => [])
    types.value = [ALL, ...found]
  }
  const typesKnown = readTypes().then(() => {
    if (dictValue)
      type.value = Math.max(
        0,
        types.value.findIndex(({ value }) => String(value) === dictValue),
      )
  })

  const filters = (): Filters => ({ processType: String(types.value[type.value]!.value), text: text.value })
  /** The filters that a list's rows came with. */
  const loadedWith: string[] = []

  /** The filter that the page was opened with counts from the first row on. */
  const filtered =
    <Row>(index: number, read: (page: PageAsked, filters: Filters) => Promise<Envelope<PageResult<Row>>>) =>
    async (page: PageAsked) => {
      if (dictValue) await typesKnown
      const asked = filters()
      const answer = read(page, asked)
      if (loadedWith.length) onLoadAgain()
      if (page.pageNo === 1) loadedWith[index] = JSON.stringify(asked)
      return answer
    }

  async function showCount(count: number) {
    toDoCount.value = count
    await nextTick()
    for (const badge of [setBadge, setPushBadge]) badge(count).catch(console.warn)
  }

  const newest = latest((answer: Promise<Envelope<PageResult<unknown>>>) => answer)
  async function count(answer: ReturnType<typeof newest>) {
    const { success, result } = await newest(answer)
    if (success) await showCount(result.total)
  }

  const tasks = taskLists.map(({ name, read }, index) =>
    usePagedList(
      filtered(index, (page, asked) => {
        const answer = read(page, asked)
        if (name === '待办') count(answer).catch(() => {})
        return answer
      }),
      unseen(keyOfTask),
    ),
  )
  const drafts = usePagedList(
    filtered(tasks.length, readDrafts),
    unseen<DraftListItem>(row => row.dataId),
  )

  const current = computed(() => tasks[tab.value] ?? drafts)

  /** Rows of other filters go at once; those of the same ones stay in place until the new ones are there. */
  function refresh() {
    void readTypes()
    return loadedWith[tab.value] === JSON.stringify(filters()) ? current.value.reload() : current.value.restart()
  }

  return {
    tab,
    types,
    type,
    text,
    toDoCount,
    tasks,
    drafts,
    current,
    refresh,
    /** The decided task leaves the to-do list before the server has been asked again. */
    forget(taskId: string) {
      tasks[0]!.pages = tasks[0]!.pages.map(rows => rows.filter(row => row.id !== taskId))
      void showCount(Math.max(0, toDoCount.value - 1))
    },
    /** A bill that is on its way, or deleted, can't be opened as a draft any more: it leaves them as early. */
    forgetDraft(billId: string) {
      drafts.pages = drafts.pages.map(rows => rows.filter(row => row.dataId !== billId))
    },
  }
}
