import { reactive } from 'vue'
import { NoAnswer } from '../network/http'
import { platform } from '../device/native'
import { Withheld } from '../device/permission'
import { settings } from '../settings'
import { openOutside } from '../device/system'
import type { AppVersionRecord } from './update'
import { transferError } from '../files/upload'

/** A package replaces the whole app: it must come over HTTPS from the gateway or an origin named in the settings. */
export function mayInstall(url: string): boolean {
  try {
    const { protocol, origin } = new URL(url)
    return protocol === 'https:' && [settings.gatewayOrigin, ...settings.updateOrigins].includes(origin)
  } catch {
    return false
  }
}

export const installation = reactive({ running: false, share: 0, failure: '' })

/** How every Android package begins, in Base64. */
const PACKAGE = 'UEsDBA'

async function downloadPackage({ versionCode, downloadUrl }: AppVersionRecord) {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { FileTransfer } = await import('@capacitor/file-transfer')
  const place = { directory: Directory.Cache, path: `update-${Number(versionCode)}.apk` }
  const { uri } = await Filesystem.getUri(place)
  const listener = await FileTransfer.addListener('progress', ({ type, bytes, contentLength }) => {
    if (type === 'download') installation.share = contentLength ? bytes / contentLength : 0
  })
  try {
    // A redirect could lead to a place that is not trusted.
    await FileTransfer.downloadFile({ url: downloadUrl, path: uri, progress: true, disableRedirects: true }).catch(
      transferError,
    )
    // The transfer tells no status: of a redirect it keeps the body.
    const { data } = await Filesystem.readFile({ ...place, length: 4 })
    if (!String(data).startsWith(PACKAGE)) throw new Error('no package')
    return uri
  } finally {
    void listener.remove()
  }
}

function failureText(error: unknown) {
  if (error instanceof Withheld) return error.message
  return error instanceof NoAnswer ? '网络异常，下载失败，请重试' : '安装包无效，请联系管理员'
}

/** Android installs the package itself; elsewhere the address leads to where the new version is had. */
export async function install(version: AppVersionRecord) {
  Object.assign(installation, { running: true, share: 0, failure: '' })
  try {
    if (platform !== 'android') return await openOutside(version.downloadUrl)
    if (!mayInstall(version.downloadUrl)) throw new Error('untrusted')
    const path = await downloadPackage(version)
    const { FileViewer } = await import('@capacitor/file-viewer')
    await FileViewer.openDocumentFromLocalPath({ path })
  } catch (error) {
    console.error(error)
    installation.failure = failureText(error)
  } finally {
    installation.running = false
  }
}
