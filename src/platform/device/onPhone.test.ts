import { beforeEach, expect, test, vi } from 'vitest'

const preferences = new Map<string, string>()
const secrets = new Map<string, string>()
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
type Progress = { type: string; url: string; bytes: number; contentLength: number }
const listeners = new Set<(progress: Progress) => void>()
const uploads: { url: string; path: string; end: () => void }[] = []
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: {
    addListener: async (_: string, listener: (progress: Progress) => void) => {
      listeners.add(listener)
      return { remove: async () => void listeners.delete(listener) }
    },
    uploadFile: ({ url, path }: { url: string; path: string }) =>
      new Promise(resolve => {
        const end = () => resolve({ response: new URL(url).search, responseCode: '200' })
        uploads.push({ url, path, end })
      }),
  },
}))

async function startApp() {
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

  await vi.waitFor(() => expect(preferences.get('username')).toBe('"last"'))
  expect([...preferences.keys()]).toEqual(['username'])
  const restarted = await startApp()
  expect(restarted.get('ACCESS_TOKEN')).toBe('Bearer new')
  expect(restarted.get('username')).toBe('last')
})

test('a new installation does not start with the credentials that the phone kept of the last one', async () => {
  secrets.set('ACCESS_TOKEN', '"Bearer of somebody"')
  secrets.set('password', 'secret')
  expect((await startApp()).get('ACCESS_TOKEN')).toBe('')
  expect(secrets.size).toBe(0)
})

test('uploads that run at the same time each hear of their own progress', async () => {
  const { upload } = await import('../files/upload')
  const shares: number[][] = [[], []]
  const answers = shares.map((own, index) =>
    upload(
      { name: 'a.pdf', size: 100, type: '', path: `/${index}` },
      { url: 'https://gateway.test/upload', formData: { biz: '合同' }, onProgress: share => own.push(share) },
    ),
  )
  await vi.waitFor(() => expect(uploads).toHaveLength(2))
  for (const { url, path, end } of uploads) {
    for (const tell of listeners) tell({ type: 'upload', url, bytes: path === '/0' ? 25 : 50, contentLength: 100 })
    end()
  }
  expect(shares).toEqual([[0.25], [0.5]])
  expect(await Promise.all(answers)).toEqual(Array(2).fill('?biz=%E5%90%88%E5%90%8C'))
})
