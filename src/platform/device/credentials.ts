import { onPhone } from './native'

const untilReload = new Map<string, string>()

/**
 * The phone's credential store. A browser has none that a script may write to, so there a secret lasts until the
 * next reload. A store that can't be reached is as good as empty: nobody is kept from signing in.
 */
export const credentials = {
  async get(name: string): Promise<string> {
    if (!onPhone) return untilReload.get(name) ?? ''
    try {
      const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
      return String((await SecureStorage.get(name, false)) ?? '')
    } catch (error) {
      console.warn(error)
      return ''
    }
  },

  /** An empty text removes the entry. */
  async set(name: string, value: string): Promise<void> {
    if (!onPhone) return void (value ? untilReload.set(name, value) : untilReload.delete(name))
    try {
      const { KeychainAccess, SecureStorage } = await import('@aparajita/capacitor-secure-storage')
      // An iPhone that takes over another one's data must not get these.
      const stays = KeychainAccess.whenUnlockedThisDeviceOnly
      await (value ? SecureStorage.set(name, value, false, false, stays) : SecureStorage.remove(name))
    } catch (error) {
      console.warn(error)
    }
  },
}

/** The iPhone keeps its credentials when the app is deleted: a new installation must not start with them. */
export async function forgetCredentials() {
  const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
  await SecureStorage.clear()
}
