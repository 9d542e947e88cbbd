import { storage } from '@/platform'
import type { ButtonAuthEntry } from '@/store'
import { is, type Code } from './codes'

/** Whether the stored button permissions hold the code. */
export const filterGlobalPermission = (code: string): boolean =>
  (storage.get<ButtonAuthEntry[]>('setButtonAuth') || []).some(entry => entry.action === code)

/** Whether the user may use the button. One without a code is open to all. */
export const $hasPerm = (code?: string): boolean => !code || filterGlobalPermission(code)

type ButtonRule = ButtonAuthEntry & { type?: Code; status?: Code }

const buttonRules = (key: string) => (storage.get<ButtonRule[]>(key) || []).filter(rule => is(rule.type, 2))

/** The older rule, over what `GetPermissionList` stores. It says nothing to a button whose rule is switched off. */
export function filterGlobalPermission_never(code: string): boolean | undefined {
  if (is(buttonRules('SYS_BUTTON_AUTH').find(rule => rule.action === code)?.status, 0)) return
  return buttonRules('LOGIN_USER_BUTTON_AUTH').some(rule => rule.action === code)
}
