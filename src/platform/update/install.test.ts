/*
 * Runs the Android path of `install` on stubbed plugins, steered through `phone`: how the download
 * ends, what the file then holds, and which paths reached the viewer. The address lies on the
 * gateway set before each test, so the outcome hangs on the download and the first bytes of the
 * file.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '../settings'
import { install, installation } from './install'

/**
 * `vi.mock` is moved above the imports, and its factories can rely only on what is hoisted with
 * it.
 */
const phone = vi.hoisted(() => ({ download: async () => {}, downloaded: '', shown: [] as string[] }))

vi.mock('../device/native', () => ({ platform: 'android', onPhone: true }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: {
    getUri: async ({ path }: { path: string }) => ({ uri: path }),
    readFile: async ({ length }: { length: number }) => ({ data: btoa(phone.downloaded.slice(0, length)) }),
  },
}))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: { addListener: async () => ({ remove: async () => {} }), downloadFile: () => phone.download() },
}))
vi.mock('@capacitor/file-viewer', () => ({
  FileViewer: { openDocumentFromLocalPath: async ({ path }: { path: string }) => phone.shown.push(path) },
}))

const version = { version: '1.1.0', versionCode: 10100, downloadUrl: 'https://gateway.example/app.apk' }

beforeEach(() => {
  settings.gatewayOrigin = 'https://gateway.example'
  Object.assign(phone, { download: async () => {}, downloaded: 'PK\u0003\u0004…', shown: [] })
})

test('a package is handed to the installer', async () => {
  await install(version)
  expect([phone.shown, installation.failure]).toEqual([['update-10100.apk'], ''])
})

const fails = (code: string) => () => Promise.reject(Object.assign(new Error('refused'), { code }))

test.each([
  ['what came with a redirect', { downloaded: '<a href="https://cdn">Found</a>' }, '安装包无效，请联系管理员'],
  ['nothing without the storage', { download: fails('OS-PLUG-FLTR-0006') }, /^未获得存储权限/],
  ['nothing without a connection', { download: fails('OS-PLUG-FLTR-0008') }, /^网络异常/],
])('%s is not installed, and the user hears why', async (_, answer, words) => {
  Object.assign(phone, answer)
  // Resolves on a failure, too; only `installation.failure` tells of it.
  await install(version)
  expect(phone.shown).toEqual([])
  expect(installation.failure).toMatch(words)
})
