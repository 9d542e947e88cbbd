import { reactive } from 'vue'
import { currentRoute, openPage, toast } from '@/platform'
import { lastWeekPage, todayPage, useHoursGates } from './hoursGates'
import { checkPersonnelBill, isPersonnelPage } from './personnelGates'
import { scanBill } from './scanBill'

type Way = (() => unknown) | undefined

/** What the menu's entries do. Some ask the server first whether the user may go there now. */
export function useEntries() {
  const hours = useHoursGates()
  const checked = reactive(new Set<string>())

  /** Goes on as the check says. An answer that comes when the user has gone elsewhere is dropped. */
  async function follow(check: Promise<Way>) {
    try {
      const way = await check
      if (currentRoute() === '/pages/home/home') await way?.()
    } catch (error) {
      console.warn(error)
    }
  }

  async function check(page: string, ask: () => Promise<Way>) {
    checked.add(page)
    await follow(ask().finally(() => checked.delete(page)))
  }

  async function open(page: string) {
    if (!page || checked.has(page)) return
    if (page === '/') return follow(scanBill())
    if (page === todayPage) return check(page, hours.checkToday)
    if (page === lastWeekPage) return check(page, hours.checkLastWeek)
    if (isPersonnelPage(page)) {
      if (![...checked].some(isPersonnelPage)) await check(page, () => checkPersonnelBill(page))
      return
    }
    const opened = openPage(page === '/pages/hr/CarUserInfoForm' ? '/pages/hr/CarUserInfoList' : page)
    if (!opened) await toast('暂未开放')
  }

  return { open, isChecked: (page: string) => checked.has(page), remind: () => follow(hours.checkReminders()) }
}
