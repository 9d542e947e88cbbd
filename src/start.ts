import { watch } from 'vue'
import { pages } from './pages'
import {
  bus,
  currentRoute,
  lockPortrait,
  notificationsAllowed,
  onAppResume,
  onHardwareBack,
  pressBack,
  readSystemInfo,
  relaunch,
  showAgain,
  startPush,
  startUpdate,
  storage,
  switchTab,
  toast,
} from './platform'
import { useStore } from './store'
import { getServerNo } from './utils/appUpdateCheck'

const quietly = (step: Promise<unknown>) => void step.catch(error => console.warn(error))

async function checkVersion() {
  storage.set('getSystemInfo', await readSystemInfo())
  await startUpdate(getServerNo)
}

async function warnOfMissingPermission() {
  if (!(await notificationsAllowed())) await toast('您还没有打开通知权限', { duration: 3000 })
}

const home = '/pages/home/home'
const tabs = pages.filter(page => page.meta.isTabBar).map(page => page.path)

/** The tab that the user is on, or comes back to: nobody is led away from what they are filling in. */
async function tabInSight(): Promise<string> {
  const route = currentRoute()
  if (tabs.includes(route)) return route
  await new Promise(resolve => watch(currentRoute, resolve, { once: true }))
  return tabInSight()
}

/** The home page asks for last week's hours by itself. From the other tabs its user is led there. */
async function checkHours() {
  const status = await useStore().checkMustFillHours()
  if (status?.lastWeek === 'no' && (await tabInSight()) !== home) relaunch(home)
}

/** What the app does once at its start. No step waits for another one's answer. */
export function start() {
  const store = useStore()
  if (storage.get('ACCESS_TOKEN')) {
    quietly(store.actionsSetIndexList())
    quietly(store.getDictItemsFromCache())
  }
  quietly(lockPortrait())
  quietly(checkVersion())
  quietly(warnOfMissingPermission())
  quietly(
    startPush({
      onConnect: connected => bus.emit('connectStatusChange', connected),
      onOpened: extras => void (extras.url && switchTab(extras.url)),
    }),
  )
  quietly(checkHours())
  onHardwareBack(pressBack)
  onAppResume(() => {
    showAgain()
    bus.emit('appResumed')
  })
}
