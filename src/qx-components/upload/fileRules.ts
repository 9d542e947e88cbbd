export interface FileRules {
  /** The largest size in MB: files must stay below it. */
  fillSize?: string | number
  /** ".pdf, .PDF, .doc, .docx" */
  fileType?: string
  /** What to say to other types. */
  fileTypeText?: string
}

const MB = 1024 * 1024

/** With its dot; nothing for a name without one. */
export const extensionOf = (name: string) => /\.[^.]*$/.exec(name)?.[0] ?? ''

/** Why a file can't be attached. */
export function objectionTo(file: { name: string; size: number }, { fillSize, fileType, fileTypeText }: FileRules) {
  if (fillSize && file.size / MB >= Number(fillSize)) return `请上传${fillSize}MB以内的文件`
  if (file.size > 500 * MB) return '请上传500MB以内的文件'
  if (fileType && !fileType.includes(extensionOf(file.name))) return fileTypeText || '请上传正确的文件格式！'
}

export function sizeText(bytes: number): string {
  if (bytes < 1024) return `${bytes}B`
  const power = bytes < MB ? 1 : bytes < 1024 * MB ? 2 : 3
  return `${(bytes / 1024 ** power).toFixed(2)}${['KB', 'MB', 'GB'][power - 1]}`
}
