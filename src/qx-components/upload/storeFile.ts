import { BASE_URL, gatewayHeaders, Refusal, type Envelope } from '@/api/request'
import { UPLOAD } from '@/api/urls'
import { readJson, upload, Withheld, type PickedFile, type UploadOptions } from '@/platform'
import { getUserInfo } from '@/store'

/** `message` is the stored path; `result` the file's name, or with the form data `biz` its address. */
export type StoredFile = Envelope<string>

/** Puts a file on the server. Rejects with a `Refusal` when the server or the phone doesn't want it. */
export async function storeFile(
  file: PickedFile,
  { clientId, ...options }: Pick<UploadOptions, 'formData' | 'onProgress' | 'signal'> & { clientId?: string } = {},
): Promise<StoredFile> {
  const headers = { ...gatewayHeaders(), ...(clientId && { 'client-id': clientId }), 'user-id': getUserInfo().id ?? '' }
  const text = await upload(file, { url: BASE_URL + UPLOAD, headers, ...options }).catch((error: Error) => {
    throw error instanceof Withheld ? new Refusal(error.message) : error
  })
  const answer = readJson<StoredFile>(text)
  if (!answer.success) throw new Refusal(answer.message || '上传失败')
  return answer
}
