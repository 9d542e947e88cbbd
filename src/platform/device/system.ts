/*
 * Answers what the app asks about its device, window, version and connection, and passes a few
 * commands on to the system. On the phone Capacitor plugins do this, each imported only when
 * needed; elsewhere the browser's own means or the settings stand in. Measures are taken anew with
 * each call, while model and system version are kept in `device` once `readSystemInfo` has fetched
 * them. The connection is watched from the moment this module is loaded.
 */
import { ref, type Ref } from 'vue'
import { onPhone, platform } from './native'
import { settings } from '../settings'
import { loadStorage } from './storage'

export const system = { platform }

/** Lengths in CSS pixels. `safeArea` is the rectangle that no notch, status bar or gesture bar covers. */
export interface SystemInfo {
  platform: 'android' | 'ios' | 'web'
  /** Model and version of the phone: empty until they have been read. */
  model: string
  system: string
  pixelRatio: number
  screenWidth: number
  screenHeight: number
  windowWidth: number
  windowHeight: number
  statusBarHeight: number
  safeArea: { top: number; bottom: number; left: number; right: number; width: number; height: number }
}

let device = { model: '', system: '' }

/**
 * Scripts cannot read `env()` directly, so a hidden element takes the insets as its padding and
 * the computed style gives them in pixels. A `--safe-area-inset-*` variable goes before `env()`,
 * and 0px is the last resort.
 */
function insets() {
  const probe = document.createElement('div')
  const side = (name: string) => `var(--safe-area-inset-${name}, env(safe-area-inset-${name}, 0px))`
  probe.style.cssText = `position:fixed;visibility:hidden;padding:${['top', 'right', 'bottom', 'left'].map(side).join(' ')}`
  // Only an element within the document has computed lengths to read.
  document.body.append(probe)
  const style = getComputedStyle(probe)
  // The order is that of the CSS `padding` shorthand above; `parseFloat` drops the unit, so "47px"
  // gives 47.
  const [top, right, bottom, left] = [style.paddingTop, style.paddingRight, style.paddingBottom, style.paddingLeft].map(
    parseFloat,
  )
  probe.remove()
  return { top: top!, right: right!, bottom: bottom!, left: left! }
}

/**
 * In `safeArea`, `right` and `bottom` are edges counted from the window's top left corner, not
 * insets: a window 800 high with insets of 40 above and 20 below gives top 40, bottom 780 and
 * height 740.
 */
export function systemInfo(): SystemInfo {
  const { innerWidth, innerHeight, screen, devicePixelRatio } = window
  const { top, right, bottom, left } = insets()
  return {
    platform,
    ...device,
    pixelRatio: devicePixelRatio,
    // A browser's window is the app's whole screen.
    screenWidth: onPhone ? screen.width : innerWidth,
    screenHeight: onPhone ? screen.height : innerHeight,
    windowWidth: innerWidth,
    windowHeight: innerHeight,
    statusBarHeight: top,
    safeArea: {
      top,
      left,
      bottom: innerHeight - bottom,
      right: innerWidth - right,
      width: innerWidth - left - right,
      height: innerHeight - top - bottom,
    },
  }
}

export async function readSystemInfo(): Promise<SystemInfo> {
  // An empty model means that nothing has been read yet; later calls skip the plugin.
  if (onPhone && !device.model) {
    const { Device } = await import('@capacitor/device')
    const { model, operatingSystem, osVersion } = await Device.getInfo()
    device = { model, system: `${operatingSystem} ${osVersion}` }
  }
  return systemInfo()
}

/** To be awaited before the app is mounted: from then on the storage answers at once. */
export const initPlatform = () => loadStorage().catch(console.error)

export async function lockPortrait(): Promise<void> {
  if (!onPhone) return
  const { ScreenOrientation } = await import('@capacitor/screen-orientation')
  await ScreenOrientation.lock({ orientation: 'portrait-primary' })
}

/** "1.2.3" counts as 10203, as in the phone packages. */
const codeOf = (version: string) => version.split('.').reduce((code, part) => code * 100 + parseInt(part), 0)

/**
 * In a browser the code is worked out from the version, whose later parts have to stay below 100
 * to keep the codes in order: 1.0.100 would give 10100, just as 1.1.0 does.
 */
export async function appVersion(): Promise<{ versionName: string; versionCode: number }> {
  if (!onPhone) return { versionName: settings.appVersion, versionCode: codeOf(settings.appVersion) }
  const { App } = await import('@capacitor/app')
  const { version, build } = await App.getInfo()
  return { versionName: version, versionCode: Number(build) }
}

function watchConnection() {
  const connected = ref(navigator.onLine)
  if (onPhone) {
    void import('@capacitor/network').then(async ({ Network }) => {
      // The listener comes before the first status, so that no change between the two is missed.
      await Network.addListener('networkStatusChange', status => (connected.value = status.connected))
      connected.value = (await Network.getStatus()).connected
    })
  } else {
    for (const event of ['online', 'offline']) addEventListener(event, () => (connected.value = navigator.onLine))
  }
  return connected
}

export const online: Ref<boolean> = watchConnection()

/** Shows a web address outside the app's own page; other schemes go to the app that serves them. */
export async function openOutside(url: string): Promise<void> {
  // Throws for an address without a scheme, which rejects the promise.
  const { protocol } = new URL(url)
  if (!['http:', 'https:', 'tel:', 'mailto:', 'itms-services:', 'itms-apps:'].includes(protocol))
    throw new Error(`Not opened: ${url}`)
  // After the list above, only `http:` and `https:` start this way; the phone shows those in its
  // in-app browser.
  if (!onPhone || !protocol.startsWith('http')) return void window.open(url, '_blank', 'noopener')
  const { Browser } = await import('@capacitor/browser')
  await Browser.open({ url })
}

/** Android only: an iPhone's app never closes itself. */
export function exitApp() {
  if (platform === 'android') void import('@capacitor/app').then(({ App }) => App.exitApp())
}

/**
 * Once somebody listens, Capacitor no longer goes back by itself, so `pressed` has to do it. Each
 * call adds a listener that stays.
 */
export function onHardwareBack(pressed: () => void) {
  if (platform === 'android') void import('@capacitor/app').then(({ App }) => App.addListener('backButton', pressed))
}

export function onAppResume(resumed: () => void) {
  if (onPhone) void import('@capacitor/app').then(({ App }) => App.addListener('resume', resumed))
  else document.addEventListener('visibilitychange', () => document.visibilityState === 'visible' && resumed())
}
