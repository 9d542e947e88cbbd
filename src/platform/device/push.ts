import { onPhone } from './native'
import { settings } from '../settings'

/** What the server sends along with a notification. */
export interface PushExtras {
  /** The tab page to show. */
  url?: string
}

export interface PushListeners {
  onConnect: (connected: boolean) => void
  /** The user opened a notification, also the one that started the app. */
  onOpened: (extras: PushExtras) => void
}

/** Where the phone's side of the app leaves the extras of an opened notification, in case nobody listens yet. */
const OPENED = 'openedNotification'

/** Asks the user where the phone wants that. A browser has nothing to allow. */
export async function notificationsAllowed(): Promise<boolean> {
  if (!onPhone) return true
  const { JPush } = await import('capacitor-plugin-jpush')
  // When it is granted already, Android never answers a request.
  const { permission } = await JPush.checkPermissions()
  return permission === 'granted' || (await JPush.requestPermissions()).permission === 'granted'
}

/** Anything may have been sent. */
function extrasOf(sent: unknown): PushExtras {
  const { url } = Object(sent) as { url: unknown }
  return typeof url === 'string' ? { url } : {}
}

async function takeOpened() {
  const { Preferences } = await import('@capacitor/preferences')
  const { value } = await Preferences.get({ key: OPENED })
  await Preferences.remove({ key: OPENED })
  try {
    return value ? extrasOf(JSON.parse(value)) : undefined
  } catch (error) {
    console.warn(error)
  }
}

export async function startPush({ onConnect, onOpened }: PushListeners): Promise<void> {
  if (!onPhone || !settings.pushKey) return
  const { JPush } = await import('capacitor-plugin-jpush')
  await JPush.addListener('notificationOpened', ({ rawData }) => {
    void takeOpened()
    onOpened(extrasOf(rawData.extra))
  })
  const opened = await takeOpened()
  if (opened) onOpened(opened)
  await JPush.startJPush()
  // The service tells of no lost connection; it registers the phone once it has one.
  if (await registrationId()) onConnect(true)
}

const ATTEMPTS = 15

/** The phone's address at the push service; empty when there is none. The first start of the app has to wait for it. */
export async function registrationId(): Promise<string> {
  if (!onPhone || !settings.pushKey) return ''
  const { JPush } = await import('capacitor-plugin-jpush')
  for (let attempt = 1; ; attempt++) {
    const { registrationId } = await JPush.getRegistrationID()
    if (registrationId || attempt === ATTEMPTS) return registrationId
    await new Promise(resolve => setTimeout(resolve, 1000))
  }
}

export async function setPushBadge(count: number): Promise<void> {
  if (!onPhone) return
  const { JPush } = await import('capacitor-plugin-jpush')
  await JPush.setBadgeNumber({ badge: count })
}
