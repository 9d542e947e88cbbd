import { computed, ref } from 'vue'
import { workingHoursApi } from '@/api'
import { isUnanswered, need, Refusal, request, rowsOf, type PageResult } from '@/api/request'
import { stripEntry, type DayStripEntry, type WorkingHoursSheet } from '@/bills/hours/records'
import { forEditing, readTaskRows, useDay } from '@/bills/hours/useDay'
import { modal } from '@/platform'
import { now } from '@/utils/dates'
import { ALL_ROWS } from '@/utils/paging'
import { writing } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import { newNumber } from './newNumber'

type LastWeekDay = WorkingHoursSheet & DayStripEntry & { id: string }

/** The days of last week that wait to be made up, or those that have been. */
export function useLastWeek(isFilling: boolean) {
  const days = ref<LastWeekDay[]>([])
  const chosen = computed(() => days.value.find(entry => entry.isClick))
  const day = useDay()
  const fillInTime = isFilling ? now() : undefined
  let billNo: string | undefined
  /** Why the chosen day has to be filled in again. Stays as it was when the day was chosen: the tasks stand below. */
  const remark = ref<string>()
  let reading = Promise.resolve(true)

  function select(entry: LastWeekDay) {
    for (const each of days.value) each.isClick = each === entry
    remark.value = entry.resetRemark
  }

  async function showDays() {
    type Days = (WorkingHoursSheet & { id: string })[]
    const found = isFilling
      ? need(await workingHoursApi.queryHisWorkingHours<Days | null>())
      : need(
          await workingHoursApi.getFilledThisWeekMainData<PageResult<Days[number]>>({
            fillInType: 'miss',
            ...ALL_ROWS,
          }),
        )
    const id = chosen.value?.id
    days.value = rowsOf(found).map(sheet => ({
      ...sheet,
      billNo,
      fillInTime,
      ...stripEntry(sheet.vestingDay, sheet.id === id),
    }))
  }

  function readDays(shown = showDays()) {
    reading = shown.then(
      () => true,
      () => false,
    )
    return shown
  }

  /** Behind a save, while the next day is filled in. */
  const readDaysAgain = (shown?: Promise<void>) => void readDays(shown).catch(tellRefusal)

  const readTasks = async ({ id }: LastWeekDay) => {
    const rows = await readTaskRows(id)
    return isFilling ? forEditing(rows) : rows
  }

  /** A save without an answer may have come through: the server tells which hours it holds. */
  async function readBack(entry: LastWeekDay) {
    const rows = await readTasks(entry).catch(() => undefined)
    if (rows && chosen.value?.id === entry.id) day.markStored(rows)
    await showDays()
  }

  const mayDropHours = () =>
    modal({
      title: '切换日期？',
      content: '填写的内容还没有保存，切换后不会保留。',
      cancelText: '继续填写',
      confirmText: '切换',
    })

  return {
    days,
    chosen,
    day,
    remark,
    readDaysAgain,
    /** A save waits for the days under way: coming after it, they would call its day unsaved. */
    daysAreRead: () => reading,
    load: () =>
      day.load(async () => {
        billNo ??= await newNumber('miss')
        await readDays()
        // Somebody may have chosen one while they were read again.
        const entry = chosen.value ?? days.value[0]
        if (!entry) return []
        select(entry)
        return readTasks(entry)
      }),
    async choose({ id, isClick }: LastWeekDay) {
      // Hours that were typed go with another day only.
      if (isClick && day.rows) return
      if (day.isChanged && !(await mayDropHours())) return
      // Behind the question the days may have been read again.
      const entry = days.value.find(each => each.id === id)
      if (!entry) return
      select(entry)
      void day.load(() => readTasks(entry))
    },
    /** All days travel as one flow: the same number always brings the same one. */
    async makeFlow() {
      const workIds = days.value.map(({ id }) => id).join(',')
      const flow = need(
        await request.post<{ id?: string } | null>('/api/erp/hours/flow/erpWorkingFlow/initWorkFlow', {
          billNo,
          workIds,
        }),
      )
      if (!flow?.id) throw new Refusal('操作失败！')
      return flow.id
    },
    async save(bpmFlowId: string) {
      const entry = chosen.value!
      const { fillInStatus: _, ...sheet } = entry
      const whole = { ...sheet, workingHoursDetailedList: day.rows, bpmFlowId, alearyFillButUnStatic: 'yes' }
      try {
        need(await writing(workingHoursApi.addRevokeThisWeekFormData(whole), '正在保存'))
      } catch (error) {
        if (isUnanswered(error)) readDaysAgain(readBack(entry))
        throw error
      }
      entry.alearyFillButUnStatic = 'yes'
      day.markStored()
    },
  }
}
