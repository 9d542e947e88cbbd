import { shallowRef } from 'vue'
import { awaited, openPage, staying, toast } from '@/platform'
import { latest } from '@/utils/latest'
import { lastWeekPage, todayPage, useHoursGates } from './hoursGates'
import { checkPersonnelBill, isPersonnelPage } from './personnelGates'
import { scanBill } from './scanBill'

type Way = (() => unknown) | undefined

/** What the menu's entries do. Some ask the server first whether the user may go there now. */
export function useEntries() {
  const hours = useHoursGates()
  const remindersNow = latest(hours.checkReminders)
  /** The entry that the server is asked about. */
  const checked = shallowRef<{ page: string; isAwaited: () => boolean }>()
  const isChecked = (page: string) => checked.value?.page === page && checked.value.isAwaited()

  /** Goes on as the check says. An answer that comes when the user has gone elsewhere is dropped. */
  async function follow(check: Promise<Way>, isAwaited: () => boolean) {
    try {
      const way = await check
      if (isAwaited()) await way?.()
    } catch (error) {
      console.warn(error)
    }
  }

  /** Of several entries the one tapped last counts. */
  async function check(page: string, ask: () => Promise<Way>) {
    const own = (checked.value = { page, isAwaited: awaited() })
    const way = ask().then(way => (checked.value === own ? way : undefined))
    const end = () => void (checked.value === own && (checked.value = undefined))
    await follow(way.finally(end), own.isAwaited)
  }

  async function open(page: string) {
    if (!page || isChecked(page)) return
    if (page === '/') return follow(scanBill(), staying())
    if (page === todayPage) return check(page, hours.checkToday)
    if (page === lastWeekPage) return check(page, hours.checkLastWeek)
    if (isPersonnelPage(page)) return check(page, () => checkPersonnelBill(page))
    const opened = openPage(page === '/pages/hr/CarUserInfoForm' ? '/pages/hr/CarUserInfoList' : page)
    if (!opened) await toast('暂未开放')
  }

  return { open, isChecked, remind: () => follow(remindersNow(), staying()) }
}
