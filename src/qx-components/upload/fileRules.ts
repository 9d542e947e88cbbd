import { extensionOf, MB } from '@/utils/files'

export interface FileRules {
  /** The largest size in MB: files must stay below it. */
  fillSize?: string | number
  /** ".pdf, .PDF, .doc, .docx" */
  fileType?: string
  /** What to say to other types. */
  fileTypeText?: string
}

/** Why a file can't be attached. */
export function objectionTo(file: { name: string; size: number }, { fillSize, fileType, fileTypeText }: FileRules) {
  if (fillSize && file.size / MB >= Number(fillSize)) return `请上传${fillSize}MB以内的文件`
  if (file.size > 500 * MB) return '请上传500MB以内的文件'
  if (fileType && !fileType.includes(extensionOf(file.name))) return fileTypeText || '请上传正确的文件格式！'
}
