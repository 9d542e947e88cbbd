import { shallowRef, type Ref } from 'vue'
import { workingHoursApi } from '@/api'
import { allRowsOf, isUnanswered, need, Refusal, request, rowsOf, type PageResult } from '@/api/request'
import type { WorkingHoursSheet, WorkingHoursTaskRow } from '@/bills/hours/records'
import { forEditing, readTaskRows, useDay } from '@/bills/hours/useDay'
import { is } from '@/utils/codes'
import { now } from '@/utils/dates'
import { patiently, writing } from '@/utils/patiently'
import { newNumber } from './newNumber'

export type TodayMode = 'add' | 'pierce' | 'viewThisDay'

type Read = [sheet: WorkingHoursSheet | null | undefined, rows: WorkingHoursTaskRow[]]

async function readNew(): Promise<Read> {
  const all = { isInspection: 'no', pageNo: 1, pageSize: -1 }
  const [billNo, sheet, tasks] = await Promise.all([
    newNumber('fill_in'),
    workingHoursApi.getNotFillThisWeekMainData<WorkingHoursSheet | null>().then(need),
    workingHoursApi.getNotFillThisWeekTaskData<PageResult<WorkingHoursTaskRow>>(all).then(need),
  ])
  const own = { ...(billNo && { billNo }), fillInTime: now(), fillInStatus: 'no' }
  return [sheet && { ...sheet, ...own }, forEditing(allRowsOf(tasks))]
}

async function readStored(): Promise<Read> {
  const sheet = need(await request.get<WorkingHoursSheet | null>('/api/erp/hours/workmain/erpWorkingHours/today'))
  if (!sheet?.id) return [null, []]
  const rows = await readTaskRows(sheet.id, { isInspection: 'no', dataId: sheet.id })
  return [{ ...sheet, fillInStatus: 'no' }, forEditing(rows)]
}

async function readSubmitted(): Promise<Read> {
  const sheets = await workingHoursApi.getFilledThisWeekMainData<PageResult<WorkingHoursSheet>>({
    fillInType: 'fill_in',
  })
  const [sheet] = rowsOf(need(sheets))
  return [sheet, sheet?.id ? await readTaskRows(sheet.id) : []]
}

const modes: Partial<Record<string, { read: () => Promise<Read>; none: string }>> = {
  add: { read: readNew, none: '今日没有可填报的工时' },
  pierce: { read: readStored, none: '今日还没有保存过工时' },
  viewThisDay: { read: readSubmitted, none: '没有已提交的工时' },
}

/**
 * Today's sheet: a new one, the one that is stored already, or the one that was submitted. `named` is the id of a stored
 * one, or of its flow, that the page was opened for.
 */
export function useToday(mode: Ref<TodayMode>, named?: string) {
  const sheet = shallowRef<WorkingHoursSheet>()
  const day = useDay()
  /** The sheet was sent to be added, and has not been read since. */
  let isSent = false
  /** The submitted sheet whose withdrawal brought no answer. */
  let withdrawn: string | undefined

  const load = () =>
    day.load(async () => {
      sheet.value = undefined
      const way = modes[mode.value]
      if (!way) return []
      let [found, rows] = await way.read()
      const isGone = !!withdrawn && found?.id !== withdrawn
      withdrawn = undefined
      if (isGone) {
        mode.value = 'add'
        ;[found, rows] = await readNew()
      }
      // A returned sheet may be of an earlier day. Today's must not be changed in its place.
      if (named && mode.value !== 'add' && !is(found?.id, named) && !is(found?.bpmFlowId, named))
        throw new Refusal('这是其他日期的工时，不能在这里修改')
      if (!found) throw new Refusal(way.none)
      sheet.value = found
      return rows
    })

  async function readBack() {
    const [stored, rows] = await patiently(readStored())
    mode.value = stored ? 'pierce' : 'add'
    if (!stored) return
    isSent = false
    const typed = new Map(day.rows!.map(row => [row.projectTaskId, row.fillHours]))
    sheet.value = stored
    day.markStored(rows)
    day.rows = rows.map(row => ({ ...row, fillHours: typed.get(row.projectTaskId) ?? row.fillHours }))
  }

  async function add() {
    // One that is still on its way makes the server refuse the next.
    const mayHaveCome = isSent
    isSent = true
    try {
      return need(await writing(workingHoursApi.addNotFillThisWeekFormData<string>(whole())))
    } catch (error) {
      isSent = mayHaveCome || isUnanswered(error)
      throw error
    }
  }

  const whole = () => ({ ...sheet.value, workingHoursDetailedList: day.rows })

  return {
    sheet,
    day,
    load,
    /** Puts a new sheet in the place of the submitted one. Answers whether it did; without an answer the server is asked. */
    async withdraw(): Promise<boolean> {
      const { id } = sheet.value!
      try {
        need(await writing(workingHoursApi.revokeThisWeekFormData({ id })))
        mode.value = 'add'
      } catch (error) {
        if (!isUnanswered(error)) throw error
        withdrawn = id
      }
      await load()
      return mode.value === 'add'
    },
    /** Adds the sheet once and changes it from then on. Answers the flow that carries it. */
    async store(): Promise<string> {
      if (isSent) await readBack()
      if (mode.value === 'pierce') {
        need(await writing(workingHoursApi.editNotFillThisWeekFormData(whole())))
      } else {
        const bpmFlowId = await add()
        sheet.value = { ...sheet.value, bpmFlowId }
        mode.value = 'pierce'
      }
      day.markStored()
      return sheet.value!.bpmFlowId!
    },
  }
}
