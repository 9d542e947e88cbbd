import { computed, onScopeDispose, reactive } from 'vue'
import { Refusal } from '@/api/request'
import { ignoreSecondTap, toast, type PickedFile } from '@/platform'
import { storeFile, type StoredFile } from './storeFile'

/** Why a save must wait: what is saved now would lack files. */
export type UploadState = 'uploading' | 'failed' | undefined

export interface Upload {
  id: number
  file: PickedFile
  /** From 0 to 1. */
  share: number
  hasFailed: boolean
  stop: AbortController
}

export function stateOf(uploads: readonly { hasFailed: boolean }[]): UploadState {
  if (uploads.some(({ hasFailed }) => hasFailed)) return 'failed'
  return uploads.length ? 'uploading' : undefined
}

let lastId = 0

/** Files on their way to the server, several at once, while the user goes on with the form. */
export function useUploads(onStored: (file: PickedFile, stored: StoredFile) => void, clientId?: string) {
  const uploads = reactive<Upload[]>([])

  async function run(upload: Upload) {
    Object.assign(upload, { share: 0, hasFailed: false })
    const { file, stop } = upload
    try {
      // With several under way a phone mixes up their reports.
      const onProgress = (share: number) => void (upload.share = Math.max(upload.share, share))
      const stored = await storeFile(file, { signal: stop.signal, onProgress, clientId })
      drop(upload)
      onStored(file, stored)
    } catch (error) {
      if (stop.signal.aborted) return
      if (error instanceof Refusal) drop(upload)
      else upload.hasFailed = true
      void toast(error instanceof Refusal ? error.message : `${file.name} 上传失败，请重试`)
    }
  }

  function start(file: PickedFile) {
    uploads.push({ id: ++lastId, file, share: 0, hasFailed: false, stop: new AbortController() })
    void run(uploads.at(-1)!)
  }

  function drop(upload: Upload) {
    if (uploads.includes(upload)) uploads.splice(uploads.indexOf(upload), 1)
  }

  function cancel(upload: Upload) {
    upload.stop.abort()
    drop(upload)
    ignoreSecondTap()
  }
  onScopeDispose(() => uploads.forEach(({ stop }) => stop.abort()))

  return { uploads, state: computed(() => stateOf(uploads)), start, retry: run, cancel }
}
