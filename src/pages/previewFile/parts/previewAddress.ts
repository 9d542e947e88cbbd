import { ONLINE_BASE_URL } from '@/api/request'
import { encode } from '@/utils/files'

/** Where the online-preview service shows a file; empty for what no server has. */
export function previewAddress(file: string, watermark = ''): string {
  if (!/^https?:\/\//i.test(file)) return ''
  const url = encodeURIComponent(encode(file))
  return `${ONLINE_BASE_URL}?url=${url}&watermarkTxt=${encodeURIComponent(watermark)}&officePreviewType=image`
}
