import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'

const preferences = new Map<string, string>()
const secrets = new Map<string, string>()
/**
 * Each write takes a random time below 5 ms. Writes that are not made to wait for one another can
 * therefore end in the wrong order, for instance a removal after the value that was set later.
 */
const answerLate = () => new Promise(resolve => setTimeout(resolve, Math.random() * 5))

// Makes the code under test take its phone branches, though the tests run in a browser.
vi.mock('./native', () => ({ platform: 'ios', onPhone: true }))
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    keys: async () => ({ keys: [...preferences.keys()] }),
    get: async ({ key }: { key: string }) => ({ value: preferences.get(key) ?? null }),
    set: ({ key, value }: { key: string; value: string }) => answerLate().then(() => preferences.set(key, value)),
    remove: ({ key }: { key: string }) => answerLate().then(() => preferences.delete(key)),
  },
}))
// KeychainAccess is empty, so the access level read from it is undefined. That does no harm here,
// as set() takes only the key and the value.
vi.mock('@aparajita/capacitor-secure-storage', () => ({
  KeychainAccess: {},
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
const downloads: string[] = []
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: {
    // As with the real plugin, a listener hears of all transfers, not just of its own, and stays
    // until its handle is removed.
    addListener: async (_: string, listener: (progress: Progress) => void) => {
      listeners.add(listener)
      return { remove: async () => void listeners.delete(listener) }
    },
    // An upload stays open until the test calls its end(). It answers with the query of its
    // address, which shows what became of the form data.
    uploadFile: ({ url, path }: { url: string; path: string }) =>
      new Promise(resolve => {
        const end = () => resolve({ response: new URL(url).search, responseCode: '200' })
        uploads.push({ url, path, end })
      }),
    downloadFile: async ({ url }: { url: string }) => downloads.push(url),
  },
}))
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: { mkdir: async () => {}, getUri: async ({ path }: { path: string }) => ({ uri: `file:///${path}` }) },
}))
const openDocumentFromLocalPath = vi.fn()
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: { openDocumentFromLocalPath } }))
/**
 * Vue takes an object with __v_isVNode for a node to draw. A server's answer must not be able to
 * bring one.
 */
const sent = { result: [{ title: { __v_isVNode: true, type: 'h1' } }] }
vi.mock('@capacitor/core', () => ({ CapacitorHttp: { request: async () => ({ status: 200, data: sent }) } }))
const startJPush = vi.fn()
vi.mock('capacitor-plugin-jpush', () => ({
  JPush: { addListener: async () => {}, startJPush, getRegistrationID: async () => ({ registrationId: '1' }) },
}))
const album = ['IMG_1.HEIC', 'IMG_2.PNG'].map(name => ({ uri: `file:///album/${name}`, metadata: { size: 9 } }))
const takePhoto = vi.fn()
vi.mock('@capacitor/camera', () => ({ Camera: { takePhoto, chooseFromGallery: async () => ({ results: album }) } }))
vi.mock('@capawesome/capacitor-file-picker', () => ({
  FilePicker: {
    convertHeicToJpeg: async ({ path }: { path: string }) => ({ path: path.replace('album', 'cache') + '.jpeg' }),
  },
}))

/**
 * Starts the app afresh: with the modules reset, the storage is evaluated again and holds only
 * what loadStorage reads back from the two maps.
 */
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
  // Read at once, while the writes are still under way: the last value set counts, not the last
  // one written.
  expect(storage.get('ACCESS_TOKEN')).toBe('Bearer new')

  // The stored text is JSON, hence the inner quotes. Set, remove and set again must arrive in that
  // order, or the entry ends up missing or as "first".
  await vi.waitFor(() => expect(preferences.get('username')).toBe('"last"'))
  expect([...preferences.keys()]).toEqual(['username'])
  const restarted = await startApp()
  expect(restarted.get('ACCESS_TOKEN')).toBe('Bearer new')
  expect(restarted.get('username')).toBe('last')
})

test('a new installation does not start with the credentials that the phone kept of the last one', async () => {
  // Empty preferences beside filled secrets are what a deleted and newly installed app finds.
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
    // The loop never awaits, so both listeners are still there and hear of both uploads. An upload
    // that didn't tell them apart would report 0.25 and 0.5 instead of its own share alone.
    for (const tell of listeners) tell({ type: 'upload', url, bytes: path === '/0' ? 25 : 50, contentLength: 100 })
    end()
  }
  expect(shares).toEqual([[0.25], [0.5]])
  expect(await Promise.all(answers)).toEqual(Array(2).fill('?biz=%E5%90%88%E5%90%8C'))
})

test('pictures of the album go up in a format that others can show', async () => {
  const { pickImages } = await import('../files/files')
  // Only the HEIC picture is converted, and its new name and path both gain .jpeg. The PNG keeps
  // the path it has in the album.
  expect(await pickImages({ count: 9, camera: false })).toMatchObject([
    { name: 'IMG_1.HEIC.jpeg', path: 'file:///cache/IMG_1.HEIC.jpeg' },
    { name: 'IMG_2.PNG', path: 'file:///album/IMG_2.PNG' },
  ])
})

test.each([
  ['the camera is refused', { message: 'No access.', code: 'OS-PLUG-CAMR-0003' }, '未获得相机权限'],
  ['the camera fails', { message: "Couldn't take photo.", code: 'OS-PLUG-CAMR-0010' }, '没有取得照片，请重试'],
])('when %s, the user hears of it', async (_, error, words) => {
  const { pickImages } = await import('../files/files')
  takePhoto.mockRejectedValue(error)
  // A failed camera counts as no picture chosen: the call resolves with an empty list, and the
  // message on the screen tells the reason.
  expect(await pickImages({ count: 1, camera: true })).toEqual([])
  await expect.element(screen.getByText(words)).toBeVisible()
})

test('an answer that the phone has read itself brings nothing that Vue would draw', async () => {
  const { http } = await import('../network/http')
  const { data } = await http({ method: 'GET', url: 'https://gateway.test' })
  expect(data).toEqual({ result: [{ title: { type: 'h1' } }] })
})

test('an address to download from has nothing in it that an iPhone refuses', async () => {
  const { download } = await import('../files/files')
  await download('https://gateway.test/static/合同[1]|%5B2%5D.pdf?size=2', 'a.pdf')
  // Brackets, the bar and the Chinese characters are encoded, but %5B2%5D is not encoded a second
  // time, and the query stays a query.
  expect(downloads).toEqual(['https://gateway.test/static/%E5%90%88%E5%90%8C%5B1%5D%7C%5B2%5D.pdf?size=2'])
})

// An installable package must not be opened, however its ending is written: in capitals, before an
// encoded # (%23), or with the Kelvin sign U+212A, which becomes a plain k in lower case, given as
// it is or percent-encoded.
test.each([
  ['file:///downloads/发票.pdf', true],
  ['file:///downloads/发票.APK', false],
  ['file:///downloads/发票.apk%23.pdf', false],
  ['file:///downloads/发票.ap\u212a', false],
  ['file:///downloads/发票.ap%E2%84%AA', false],
])('%s is opened: %s', async (path, opens) => {
  openDocumentFromLocalPath.mockClear()
  const { openDocument } = await import('../files/files')
  // A refusal may reject. What counts is whether the viewer was called: Number(true) is one call,
  // Number(false) none.
  await openDocument(path).catch(() => {})
  expect(openDocumentFromLocalPath).toHaveBeenCalledTimes(Number(opens))
})

// An address that is no text, a text that is no JSON, and JSON that holds no object. None of them
// may keep the push service from being started.
test.each(['{"url":1}', 'url=/pages/mine/mine', 'null'])('after the notification %s others still come', async sent => {
  preferences.set('openedNotification', sent)
  startJPush.mockClear()
  const { settings } = await import('../settings')
  settings.pushKey = 'key'
  const { startPush } = await import('./push')
  // Calling split on an address that is a number throws, so the handler itself may fail on the
  // first case.
  await startPush({ onConnect() {}, onOpened: ({ url }) => void url?.split('?') })
  expect(startJPush).toHaveBeenCalledOnce()
})
