import { storage } from '@/platform'
import type { ButtonAuthEntry } from '@/store'

/** Whether the stored button permissions hold the code. */
export const filterGlobalPermission = (code: string): boolean =>
  (storage.get<ButtonAuthEntry[]>('setButtonAuth') || []).some(entry => entry.action === code)

/** Whether the user may use the button. One without a code is open to all. */
export const $hasPerm = (code?: string): boolean => !code || filterGlobalPermission(code)
