import { ask } from '../dialogs/ask'
import { onPhone } from './native'

type State = 'granted' | 'limited' | 'denied' | 'prompt' | 'prompt-with-rationale'

export interface Permission {
  name: string
  /** What the app does with it. */
  why: string
  state: () => Promise<State>
  request: () => Promise<State>
}

const permissions: Record<string, Permission> = {
  WRITE_EXTERNAL_STORAGE: {
    name: '存储',
    why: '用于读取您选择的文件，并作为附件上传。',
    state: async () => (await (await import('@capacitor/filesystem')).Filesystem.checkPermissions()).publicStorage,
    request: async () => (await (await import('@capacitor/filesystem')).Filesystem.requestPermissions()).publicStorage,
  },
  CAMERA: {
    name: '相机',
    why: '用于拍摄照片，并作为附件上传。',
    state: async () => (await (await import('@capacitor/camera')).Camera.checkPermissions()).camera,
    request: async () =>
      (await (await import('@capacitor/camera')).Camera.requestPermissions({ permissions: ['camera'] })).camera,
  },
  READ_CONTACTS: {
    name: '通讯录',
    why: '用于将同事的姓名和电话存储到您的手机通讯录。',
    state: async () => (await (await import('@capacitor-community/contacts')).Contacts.checkPermissions()).contacts,
    request: async () => (await (await import('@capacitor-community/contacts')).Contacts.requestPermissions()).contacts,
  },
}

/** Something failed because the user withholds a permission. Whoever catches this shows its message. */
export class Withheld extends Error {
  override name = 'Withheld'

  constructor(permission: string) {
    super(`未获得${permission}权限，请在手机的“设置”中开启`)
  }
}

export const isGranted = (state: State) => state === 'granted' || state === 'limited'

/**
 * Tells what a permission is for before the phone asks for it, and answers whether the app has it. Asks nothing when
 * it was granted before, or when there is nothing to grant: in a browser, and for `CALL_PHONE`, since the phone's
 * own dialler places the call.
 */
export async function explainPermission(
  name: string,
  placement: 'top' | 'bottom' | 'center' = 'top',
): Promise<boolean> {
  const permission = permissions[name]
  if (!onPhone || !permission) return true
  const state = await permission.state()
  if (isGranted(state)) return true
  const { default: notice } = await import('./PermissionNotice.vue')
  return (await ask(notice, { permission, placement, denied: state === 'denied' })) ?? false
}
