/*
 * Runs the storage module as on a phone, with two maps in place of the preferences and the
 * credential store. The maps outlive a start of the app while the module does not, so a second
 * start sees just what was really written.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const preferences = new Map<string, string>()
const secrets = new Map<string, string>()
/**
 * Each write takes a random time below 5 ms, so writes to one key that did not wait for each other
 * could land in the wrong order.
 */
const answerLate = () => new Promise(resolve => setTimeout(resolve, Math.random() * 5))

vi.mock('./native', () => ({ platform: 'ios', onPhone: true }))
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    keys: async () => ({ keys: [...preferences.keys()] }),
    get: async ({ key }: { key: string }) => ({ value: preferences.get(key) ?? null }),
    set: ({ key, value }: { key: string; value: string }) => answerLate().then(() => preferences.set(key, value)),
    remove: ({ key }: { key: string }) => answerLate().then(() => preferences.delete(key)),
  },
}))
vi.mock('@aparajita/capacitor-secure-storage', () => ({
  SecureStorage: {
    get: async (key: string) => secrets.get(key) ?? null,
    set: (key: string, value: string) => answerLate().then(() => secrets.set(key, value)),
    remove: (key: string) => answerLate().then(() => secrets.delete(key)),
    clear: async () => secrets.clear(),
  },
}))

async function startApp() {
  // Without the reset the import would answer the module already loaded, with its values still in
  // memory.
  vi.resetModules()
  const { loadStorage, storage } = await import('./storage')
  await loadStorage()
  return storage
}

beforeEach(() => {
  preferences.clear()
  secrets.clear()
})

test('what was stored is there at the next start, the token in the credential store alone', async () => {
  const storage = await startApp()
  storage.set('ACCESS_TOKEN', 'Bearer old')
  storage.set('username', 'first')
  storage.set('ACCESS_TOKEN', 'Bearer new')
  storage.remove('username')
  storage.set('username', 'last')
  expect(storage.get('ACCESS_TOKEN')).toBe('Bearer new')

  // Writes end after set has returned. The value is JSON text, hence the inner quotes.
  await vi.waitFor(() => expect(preferences.get('username')).toBe('"last"'))
  expect([...preferences.keys()]).toEqual(['username'])
  const restarted = await startApp()
  expect(restarted.get('ACCESS_TOKEN')).toBe('Bearer new')
  expect(restarted.get('username')).toBe('last')
})

test('a new installation does not start with the credentials that the phone kept of the last one', async () => {
  // Credentials without any preferences are what marks a new installation here.
  secrets.set('ACCESS_TOKEN', '"Bearer of somebody"')
  secrets.set('password', 'secret')
  expect((await startApp()).get('ACCESS_TOKEN')).toBe('')
  expect(secrets.size).toBe(0)
})
