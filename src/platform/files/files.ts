import { ask } from '../dialogs/ask'
import { chooseAction } from '../dialogs/chooseAction'
import { toast } from '../dialogs/toast'
import { fileName, fileNameIn, plainName } from './fileName'
import { BadStatus, NoAnswer } from '../network/http'
import { onPhone, platform } from '../device/native'
import { Withheld } from '../device/permission'
import { settings } from '../settings'
import { decode } from '../stack/url'
import { transferError } from './upload'

export { cacheSize, clearCache } from './cache'
export { plainName } from './fileName'
export { upload, type UploadOptions } from './upload'

export interface PickedFile {
  name: string
  /** Bytes. */
  size: number
  type: string
  /** The file itself in a browser, its place on the phone's disk there. */
  blob?: Blob
  path?: string
  /** An address to show a picture from. */
  preview?: string
}

function chooseInBrowser(
  options: { accept?: string; multiple?: boolean; capture?: string } = {},
): Promise<PickedFile[]> {
  return new Promise(resolve => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', hidden: true, ...options })
    const answer = () => {
      input.remove()
      resolve(
        [...(input.files ?? [])].map(blob => ({
          name: plainName(blob.name),
          size: blob.size,
          type: blob.type,
          blob,
          preview: blob.type.startsWith('image/') ? URL.createObjectURL(blob) : undefined,
        })),
      )
    }
    input.addEventListener('change', answer)
    input.addEventListener('cancel', answer)
    document.body.append(input)
    input.click()
  })
}

interface PluginError {
  message: string
  code?: string
}

/** What an app needs for the album, as the phone's settings call it. */
const ALBUM = platform === 'ios' ? '照片' : '存储'

const withheld: Record<string, string> = { 'OS-PLUG-CAMR-0003': '相机', 'OS-PLUG-CAMR-0005': ALBUM }

/** Plugins report "the user chose nothing" as an error. Any other ends with nothing chosen too, once it is told. */
const nothing = (failure: string) => (error: PluginError) => {
  if (/cancel/i.test(error.message)) return
  console.warn(error)
  const permission = withheld[error.code ?? '']
  void toast(permission ? new Withheld(permission).message : failure)
}

/** A document of any type; undefined when the user chose none. */
export async function pickFile(): Promise<PickedFile | undefined> {
  if (!onPhone) return (await chooseInBrowser())[0]
  const { FilePicker } = await import('@capawesome/capacitor-file-picker')
  const file = (await FilePicker.pickFiles({ limit: 1 }).catch(nothing('文件选择失败，请重试')))?.files[0]
  return file && { name: plainName(file.name), size: file.size, type: file.mimeType, path: file.path }
}

/** An iPhone keeps its photos as HEIC, which few readers show. */
async function readable(path: string) {
  if (platform !== 'ios' || !/\.hei[cf]$/i.test(path)) return path
  const { FilePicker } = await import('@capawesome/capacitor-file-picker')
  return (await FilePicker.convertHeicToJpeg({ path })).path
}

async function takeWithPhone(source: string, count: number): Promise<PickedFile[]> {
  const { Camera } = await import('@capacitor/camera')
  const quality = { quality: 80, includeMetadata: true }
  const photos =
    source === '拍照'
      ? [await Camera.takePhoto(quality)]
      : (await Camera.chooseFromGallery({ ...quality, allowMultipleSelection: count > 1, limit: count })).results
  const files = photos.slice(0, count).map(async ({ uri, webPath, metadata }) => {
    const path = await readable(uri!)
    const type = path === uri ? `image/${metadata?.format ?? 'jpeg'}` : 'image/jpeg'
    return { name: fileNameIn(path), size: metadata?.size ?? 0, type, path, preview: webPath }
  })
  return Promise.all(files)
}

/** Pictures from the album or the camera; the user is asked which when `camera` doesn't say. */
export async function pickImages({ count, camera }: { count: number; camera?: boolean }): Promise<PickedFile[]> {
  if (!onPhone) {
    const files = await chooseInBrowser({
      accept: 'image/*',
      multiple: count > 1,
      ...(camera && { capture: 'environment' }),
    })
    return files.slice(0, count)
  }
  const source = camera === undefined ? await chooseAction(['拍照', '从相册选择']) : camera ? '拍照' : '从相册选择'
  if (!source) return []
  return (await takeWithPhone(source, count).catch(nothing('没有取得照片，请重试'))) ?? []
}

async function fetchInBrowser(url: string) {
  const response = await fetch(url).catch(error => {
    throw new NoAnswer(String(error))
  })
  if (response.status !== 200) throw new BadStatus(response.status)
  return response.blob()
}

async function saveInBrowser(url: string, name: string) {
  const address = URL.createObjectURL(await fetchInBrowser(url))
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
  return name
}

/** An iPhone takes no address with characters that a browser leaves as they are. */
function strict(url: string) {
  const address = new URL(url)
  address.pathname = address.pathname.replace(/[[\]^|]/g, encodeURIComponent)
  return address.href
}

/** Fetches a file by its plain address and answers where it lies now. Rejects with `NoAnswer`, `BadStatus`, `Withheld`. */
export async function download(url: string, name: string): Promise<string> {
  if (!onPhone) return saveInBrowser(url, fileName(name))
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { FileTransfer } = await import('@capacitor/file-transfer')
  const directory = Directory.External
  // A page in a frame that could guess the folder could show a downloaded page as part of the app.
  const folder = `downloads/${crypto.getRandomValues(new Uint32Array(4)).join('-')}`
  // What keeps it from being made keeps the transfer from writing there, which tells the reason.
  await Filesystem.mkdir({ directory, path: folder, recursive: true }).catch(() => {})
  const { uri } = await Filesystem.getUri({ directory, path: `${folder}/${fileName(name)}` })
  await FileTransfer.downloadFile({ url: strict(url), path: uri }).catch(transferError)
  return uri
}

/** In bytes. The file is fetched for it. */
export async function fileSize(url: string): Promise<number> {
  if (!onPhone) return (await fetchInBrowser(url)).size
  const { Filesystem } = await import('@capacitor/filesystem')
  return (await Filesystem.stat({ path: await download(url, fileNameIn(url)) })).size
}

/** Shows a downloaded document in the phone's viewer. A browser offers what it has downloaded by itself. */
export async function openDocument(path: string): Promise<void> {
  if (!onPhone) return
  // Android hands it to its installer, by its name alone: only an update may get there. The Kelvin sign is a K to it, too.
  if (/\.apk\b/iu.test(decode(path))) throw new Error('a package')
  const { FileViewer } = await import('@capacitor/file-viewer')
  await FileViewer.openDocumentFromLocalPath({ path })
}

/** Answers where the picture lies now. Rejects with `Withheld` when the app may not write there. */
export async function saveToAlbum(url: string): Promise<string> {
  if (!onPhone) return saveInBrowser(url, fileNameIn(url))
  const { Media } = await import('@capacitor-community/media')
  const path = strict(url)
  if (platform === 'ios') {
    await Media.savePhoto({ path }).catch((error: PluginError) => {
      throw error.code === 'accessDenied' ? new Withheld(ALBUM) : error
    })
    // It tells no path.
    return '手机相册'
  }
  // Android's albums are folders of the app's own, the first picture makes it.
  await Media.createAlbum({ name: settings.appName }).catch(() => {})
  const albums = await Media.getAlbumsPath()
  const saved = await Media.savePhoto({ path, albumIdentifier: `${albums.path}/${settings.appName}` })
  return saved.filePath ?? ''
}

export interface PreviewOptions {
  urls: string[]
  /** The picture to start with, counted from 0. */
  current?: number
  /** Gets the picture that is on screen. */
  onLongPress?: (url: string, index: number) => void
}

export function previewImages({ urls, current = 0, onLongPress }: PreviewOptions): void {
  void import('./PicturePreview.vue').then(({ default: preview }) =>
    ask(preview, { urls, current, longPressed: onLongPress }),
  )
}
