import { h } from 'vue'
import { ask } from '../dialogs/ask'
import { dismissModal } from '../dialogs/modal'
import { barrier, currentRoute } from '../stack/pages'
import { appVersion } from '../device/system'

export interface AppVersionRecord {
  version: string
  versionName?: string
  /** A whole number, or its text. */
  versionCode: number | string
  /** The full address of the package. */
  downloadUrl: string
  updateType?: 'forcibly' | 'solicit'
  forceUpdate?: unknown
}

/** Asks the server for a newer version and hands it to `found`; `prompt` wants a word when there is none. */
export type UpdateCheck = (
  installed: { versionCode: number; versionName: string },
  prompt: boolean,
  found: (version: AppVersionRecord) => void,
) => unknown

/** The offer outlives the page that it is shown on: only the user ends it, and a forced one nobody. */
async function offer(version: AppVersionRecord) {
  const { default: dialog } = await import('./UpdateDialog.vue')
  if (version.updateType === 'forcibly') {
    barrier.value = h(dialog, { version, show: true })
    return dismissModal()
  }
  let answer: boolean | undefined
  while (answer === undefined && currentRoute()) answer = await ask(dialog, { version })
}

export async function startUpdate(check: UpdateCheck, prompt = false): Promise<void> {
  await check(await appVersion(), prompt, version => void offer(version))
}
