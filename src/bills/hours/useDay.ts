import { computed, proxyRefs, ref, watch } from 'vue'
import { workingHoursApi } from '@/api'
import { readAllRows } from '@/api/request'
import { whyNot } from '@/frames/detail/late'
import { useUnsaved } from '@/platform'
import { latest } from '@/utils/latest'
import { minus, sum } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import type { WorkingHoursTaskRow } from './records'
import { FULL_DAY, inDay } from './rules'

export const readTaskRows = (workId: string, more?: object) =>
  readAllRows<WorkingHoursTaskRow>(workingHoursApi.getFilledThisWeekTaskData({ ...more, workId, ...ALL_ROWS }))

export async function readLongestFirst(workId: string) {
  const rows = await readTaskRows(workId)
  return rows.sort((one, other) => minus(other.fillHours, one.fillHours))
}

/** Rows whose hours are about to be changed: those given before are shown, and count, as the field writes them. */
export const forEditing = (rows: WorkingHoursTaskRow[]) =>
  rows.map(row => (row.fillHours ? { ...row, fillHours: inDay(row.fillHours) } : row))

/** The tasks of the day on the screen. */
export function useDay() {
  /** Undefined while they are on their way, and when they didn't come. */
  const rows = ref<WorkingHoursTaskRow[]>()
  const failure = ref('')
  const filter = ref('')
  const hasMoved = ref(false)
  const hours = computed(() => sum(rows.value, 'fillHours'))
  const booked = (tasks = rows.value) => tasks?.map(row => inDay(row.fillHours)).join()
  const stored = ref<string>()
  const markStored = (tasks = rows.value) => void (stored.value = booked(tasks))
  const isChanged = computed(() => !!rows.value && booked() !== stored.value)
  const { entered, saved } = useUnsaved()
  watch(isChanged, now => (now ? entered : saved)(), { flush: 'sync' })
  const newest = latest((read: () => Promise<WorkingHoursTaskRow[]>) => read())
  let lastRead = async (): Promise<WorkingHoursTaskRow[]> => []

  return proxyRefs({
    rows,
    failure,
    shown: computed(() => rows.value?.filter(row => !filter.value || row.projectName?.includes(filter.value)) ?? []),
    filterBy(text: string) {
      if (text === filter.value) return
      filter.value = text
      hasMoved.value = true
      setTimeout(() => (hasMoved.value = false), 400)
    },
    /** A moment ago other tasks stood here: a thumb on its way was meant for those. */
    hasMoved,
    hours,
    left: computed(() => Math.max(0, minus(FULL_DAY, hours.value))),
    /** Hours have been entered here that aren't saved. */
    isChanged,
    markStored,
    /** Shows another day's tasks, or asks once more for those that didn't come. */
    async load(read = lastRead) {
      lastRead = read
      rows.value = undefined
      failure.value = filter.value = ''
      try {
        rows.value = await newest(read)
        markStored()
      } catch (error) {
        failure.value = whyNot(error)
      }
    },
  })
}

export type HoursDay = ReturnType<typeof useDay>
