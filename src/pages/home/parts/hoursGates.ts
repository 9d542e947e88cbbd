/*
 * Decides whether the user may go to the working-hours pages and what to remind them of. The
 * checks only ask the server and hand back a function that opens a page, shows a dialog or tells
 * why not, so the caller can still drop an answer that comes too late. They share `userType`,
 * which the check for today sets and the page openings pass on.
 */
import { workingHoursApi, type WorkingHoursFillStatus } from '@/api'
import { request } from '@/api/request'
import { modal, openPage, relaunch, toast } from '@/platform'

export const todayPage = '/pages/taskTimeSubmit/submitThisWeekTaskTime'
export const lastWeekPage = '/pages/taskTimeSubmit/submitLastWeekTaskTime'

const HOURS_PROCESS = 'process1755068643356'

/** Why a page is not opened: the first line that holds is told. */
type Stops = [field: keyof WorkingHoursFillStatus, value: string, text: string][]

/**
 * The order matters when several lines hold: with lastWeek 'no' and thisDay 'yes', the user hears
 * of last week and not that today is filled in.
 */
const todayStops: Stops = [
  ['lastWeek', 'no', '请先补填工时!'],
  ['thisDayFillIn', 'miss', '今日已统计,请于明日补填！'],
  ['thisDay', 'not', '无填报任务!'],
  ['thisDay', 'yes', '今日工时已填报!'],
  ['thisDay', 'vacation', '当日为假勤日，无需填报工时!'],
]
const lastWeekStops: Stops = [
  ['lastWeekFillIn', 'miss', '工时已补填，无需再次补填'],
  ['thisDay', 'not', '无需要补填的任务！'],
  ['lastWeek', 'not', '无需要补填的任务！'],
]

/**
 * Gives undefined when no line holds, which the callers take as leave to go on.
 */
const stopOf = (stops: Stops, status: WorkingHoursFillStatus) =>
  stops.find(([field, value]) => status[field] === value)?.[2]
const say = (text: string) => () => toast(text)

const readStatus = async () => (await workingHoursApi.getTaskInputDataStatus()).result

/** The ways to the working-hours pages. Each check answers what to do then; nothing when the server doesn't tell. */
export function useHoursGates() {
  // Stays empty until the check for today has run, so last week's page can be opened without a
  // type.
  let userType = ''

  const openLastWeek = (iptStatus: 'fillLastWeek' | 'viewLastWeek') => openPage(lastWeekPage, { userType, iptStatus })

  async function checkToday() {
    userType = (await workingHoursApi.getTaskInputUserType()).result.type
    // Returns before the status is read, so an exempt user is never told of missing hours here.
    if (userType === 'white') return say('您无需填报工时')
    const stop = stopOf(todayStops, await readStatus())
    if (stop) return say(stop)
    const today = await request.get<object | null>('/api/erp/hours/workmain/erpWorkingHours/today')
    // Without this, a failed request could pass for a day without a record and open the page as
    // 'add'.
    if (!today.success) return say(today.message)
    return () => openPage(todayPage, { userType, iptStatus: today.result ? 'pierce' : 'add' })
  }

  async function checkLastWeek() {
    const stop = stopOf(lastWeekStops, await readStatus())
    return stop ? say(stop) : () => openLastWeek('viewLastWeek')
  }

  /** Last week's hours come first, then those of others that wait for the user's approval. */
  async function checkReminders() {
    // Returns at once, so while last week is open the to-do count isn't requested.
    if ((await readStatus()).lastWeek === 'no')
      return async () => {
        if (await modal({ content: '请先补填工时', showCancel: false, stays: true })) openLastWeek('fillLastWeek')
      }
    const waiting = await request.get<number>('/api/erpmng/act/process/base/todoCountByFlow', {
      processDefinitionKey: HOURS_PROCESS,
    })
    // `Number` turns null and '0' into 0 and undefined into NaN; each counts as nothing waiting.
    if (!waiting.success || !Number(waiting.result)) return
    return async () => {
      const content = `您待办存在${waiting.result}条工时未审批，请您及时审批！`
      if (await modal({ title: '工时未审批提醒', content, showCancel: false, confirmText: '知道了' }))
        relaunch('/pages/synergy/synergy', { tabValue: 0, dictValue: 'development' })
    }
  }

  return { checkToday, checkLastWeek, checkReminders }
}
