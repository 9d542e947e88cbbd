import type { PickedFile } from './files'
import { fileName } from './fileName'
import { BadStatus, NETWORK_TIMEOUT, NoAnswer } from '../network/http'
import { onPhone } from '../device/native'
import { Withheld } from '../device/permission'

export interface UploadOptions {
  url: string
  field?: string
  headers?: Record<string, string>
  formData?: Record<string, string>
  /** From 0 to 1. */
  onProgress?: (share: number) => void
  signal?: AbortSignal
}

type Sent = UploadOptions & { field: string }

function sendFromBrowser(file: PickedFile, { url, field, headers = {}, formData = {}, onProgress, signal }: Sent) {
  const form = new FormData()
  for (const [name, value] of Object.entries(formData)) form.append(name, value)
  form.append(field, file.blob!, file.name)

  return new Promise<string>((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', url)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    // A large file on a slow connection may take its time, as long as it gets on.
    let timer = setTimeout(() => request.abort(), NETWORK_TIMEOUT)
    request.upload.onprogress = ({ loaded, total }) => {
      clearTimeout(timer)
      timer = setTimeout(() => request.abort(), NETWORK_TIMEOUT)
      onProgress?.(total ? loaded / total : 0)
    }
    request.onloadend = () => {
      clearTimeout(timer)
      if (request.status === 200) resolve(request.responseText)
      else reject(request.status ? new BadStatus(request.status, request.responseText) : new NoAnswer('upload'))
    }
    signal?.addEventListener('abort', () => request.abort())
    request.send(form)
  })
}

function base64(blob: Blob) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '')
    reader.onerror = () => reject(reader.error!)
    reader.readAsDataURL(blob)
  })
}

/** A file that the web view made lies in its memory only: the phone's transfer wants one on the disk. */
async function onDisk(file: PickedFile) {
  if (file.path) return { path: file.path, remove: () => {} }
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const place = { directory: Directory.Cache, path: `upload/${Date.now()}/${fileName(file.name)}` }
  const { uri } = await Filesystem.writeFile({ ...place, data: await base64(file.blob!), recursive: true })
  return { path: uri, remove: () => void Filesystem.deleteFile(place).catch(console.warn) }
}

export function transferError(error: { code?: string; data?: { httpStatus?: number; body?: string } }): never {
  // Android 8 to 10 transfer files only with this permission.
  if (error.code === 'OS-PLUG-FLTR-0006') throw new Withheld('存储')
  const { httpStatus, body } = error.data ?? {}
  throw httpStatus ? new BadStatus(httpStatus, body) : new NoAnswer(String(error))
}

let lastUpload = 0

/** The phone's transfer sends no form data: they go into the address, where a server reads them just the same. */
function ownAddress(url: string, formData: Record<string, string> = {}) {
  const address = new URL(url)
  for (const [name, value] of Object.entries(formData)) address.searchParams.set(name, value)
  // Every listener hears of all uploads, told apart by their addresses alone. This part of one is never sent.
  address.hash = String(++lastUpload)
  return address.href
}

async function sendFromPhone(file: PickedFile, { field, headers, formData, onProgress, ...options }: Sent) {
  const { FileTransfer } = await import('@capacitor/file-transfer')
  const url = ownAddress(options.url, formData)
  const stored = await onDisk(file)
  const listener = await FileTransfer.addListener('progress', ({ url: sent, bytes, contentLength }) => {
    if (sent === url) onProgress?.(Math.min(1, bytes / (contentLength || file.size || bytes)))
  })
  try {
    const { response, responseCode } = await FileTransfer.uploadFile({
      url,
      path: stored.path,
      fileKey: field,
      headers,
      progress: true,
    }).catch(transferError)
    if (Number(responseCode) !== 200) throw new BadStatus(Number(responseCode), response)
    return response ?? ''
  } finally {
    void listener.remove()
    stored.remove()
  }
}

/**
 * Sends a file as a multipart form and answers the server's text. Rejects with `NoAnswer`, `BadStatus`, `Withheld`, or
 * with an `AbortError` as soon as `signal` says so. A phone sends on after that; its answer is dropped.
 */
export function upload(file: PickedFile, { field = 'file', ...options }: UploadOptions): Promise<string> {
  const { signal } = options
  return new Promise((resolve, reject) => {
    const cancel = () => reject(new DOMException('cancelled', 'AbortError'))
    if (signal?.aborted) return cancel()
    signal?.addEventListener('abort', cancel)
    ;(onPhone ? sendFromPhone : sendFromBrowser)(file, { field, ...options }).then(resolve, reject)
  })
}
