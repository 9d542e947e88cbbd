import { imageUrl } from '@/utils/files'

/** Stored paths joined by ",", or records that carry one each. */
export type AttachmentPaths = string | readonly { filePath: string }[] | null | undefined

export interface Attachment {
  /** The stored path. */
  path: string
  /** Its last piece, by which the server knows the name that the file was uploaded with. */
  storedName: string
  /** The extension with its dot. */
  type: string
  url: string
  isImage: boolean
}

function describe(stored: string): Attachment {
  const path = stored.replaceAll('\\', '/')
  return {
    path,
    storedName: path.slice(path.lastIndexOf('/') + 1),
    type: path.slice(Math.max(0, path.lastIndexOf('.'))),
    url: imageUrl(path),
    isImage: /\.(gif|jpg|jpeg|png|svg|bmp|webp|GIF|JPG|JPEG|PNG|SVG)$/.test(path),
  }
}

export function attachmentsOf(value: AttachmentPaths): Attachment[] {
  const paths = typeof value === 'string' ? value.split(',') : (value ?? []).map(file => file.filePath)
  return paths.filter(Boolean).map(describe)
}

/** What stays stored. The lists come back from last to first, the one that lost a file at the end. */
export function pathsWithout(gone: Attachment, lists: readonly (readonly Attachment[])[]): string {
  const others = lists.filter(list => !list.includes(gone))
  const own = lists.filter(list => list.includes(gone)).map(list => list.filter(file => file !== gone))
  return [...others, ...own].flatMap(list => list.map(file => file.path).reverse()).join(',')
}

const icons: Record<string, string[]> = {
  pdf: ['.pdf', '.PDF'],
  excel: ['.xlsx', '.xls', '.xlsm', '.xlsb'],
  image: ['.png', '.jpg', '.jpeg', '.gif', '.bmp', '.webp'],
  video: ['.video', '.AVI', '.mov', '.rmvb', '.rm', '.FLV', '.mp4', '.3GP'],
  word: ['.doc', '.docx'],
  zip: ['.rar', '.zip'],
  ppt: ['.ppt', '.pptx'],
}

/** The picture for a file's type, its extension with the dot. */
export function fileIcon(type: string): string {
  const [kind = 'other'] = Object.entries(icons).find(([, types]) => types.includes(type)) ?? []
  return `/static/synergy/${kind}.png`
}
