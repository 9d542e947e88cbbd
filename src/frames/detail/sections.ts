import { h, type VNode, type VNodeChild } from 'vue'
import type { Shown } from '@/frames/bill'
import FileList from '@/qx-components/fileList/FileList.vue'
import type { AttachmentPaths } from '@/qx-components/fileList/attachments'
import ActionCollapse from './ActionCollapse.vue'
import { atItsPlace, type MayBeLate } from './atItsPlace'
import Collapse from './Collapse.vue'
import DefaultList from './DefaultList.vue'
import { drawValue, LabelLines, type Line, type Nothing, type Value } from './LabelLines'
import OtherHistory from './OtherHistory'

export type Section = VNode | Nothing

type Lines = MayBeLate<readonly Line[]>

export type Handler = readonly [text: string, onTap: () => unknown]

export interface SectionOptions {
  /** The name of its tab where that isn't the title; false for none. */
  tab?: string | false
  /** Stands right below the title: a total, a hint. */
  note?: MayBeLate<Value>
  /** False: a tap on the title does nothing. */
  folds?: boolean
  /** A button at the section's foot. It stays while the section is folded. */
  handler?: Handler | Nothing
}

export interface CardsOptions<Row> extends SectionOptions {
  above?: Lines
  below?: Lines
  /** Only the first row shows until "展开" is tapped. */
  folded?: boolean
  /** No rows can be put away. */
  showsAll?: boolean
  /** Stands in red where there are no rows. */
  emptyText?: string | false
  /** A text button on every card. */
  button?: readonly [text: string, onTap: (row: Row, index: number) => unknown]
}

const titled = (title: string, tab: string | false = title) => ({
  // Two sections may bear one title under different tabs.
  key: `${title} ${tab}`,
  name: title,
  'data-tab': tab || undefined,
})
const drawNote = (note: SectionOptions['note']) => !!note && h('p', { class: 'note' }, [drawValue(note)])
const drawLines = (lines?: Lines) =>
  lines && atItsPlace(lines, known => known.some(Boolean) && h(LabelLines, { lines: known }))

const drawHandler = (title: string, [text, onTap]: Handler) =>
  h('button', { class: 'handler', type: 'button', 'aria-label': text + title, onClick: () => onTap() }, text)

/** A section that folds, around anything. */
export const block = (
  title: string,
  content: MayBeLate<VNodeChild>,
  { tab, note, folds = true, handler }: SectionOptions = {},
): VNode =>
  h(folds ? Collapse : DefaultList, titled(title, tab), {
    default: () => [drawNote(note), atItsPlace(content, known => known)],
    handler: () => (handler ? drawHandler(title, handler) : []),
  })

export const lines = (title: string, rows: Lines, options?: SectionOptions): VNode =>
  block(title, () => drawLines(rows), options)

/** Child rows, each with its own lines. */
export function cards<Row extends object>(
  title: string,
  rows: () => readonly Row[] | null | undefined,
  linesOf: (row: Shown<Row>, index: number) => readonly Line[],
  { above, below, folded, showsAll, emptyText, button, ...options }: CardsOptions<Shown<Row>> = {},
): VNode {
  const card = (row: object, index: number) => [
    drawLines(() => linesOf(row as Shown<Row>, index)),
    button &&
      h('button', { class: 'row__button', type: 'button', onClick: () => button[1](row as Shown<Row>, index) }, [
        button[0],
      ]),
  ]
  const drawRows = (known: ReturnType<typeof rows>) =>
    h(ActionCollapse, { rows: known ?? [], card, folded, showsAll, emptyText: emptyText || undefined })
  return block(title, () => [drawLines(above), atItsPlace(rows, drawRows), drawLines(below)], options)
}

/** Has a tab only when it is given one. */
export const attachments = (
  paths: MayBeLate<AttachmentPaths>,
  title = '附件',
  { tab = false, note, isDownload = true }: Pick<SectionOptions, 'tab' | 'note'> & { isDownload?: boolean } = {},
): VNode =>
  h(DefaultList, titled(title, tab), () => [
    drawNote(note),
    atItsPlace(paths, fileList => h(FileList, { fileList, isDownload })),
  ])

/** The history of another bill's process. Left out when there is none. */
export const historyOf = (billId: string | null | undefined, title: string): Section =>
  billId && h(OtherHistory, { key: `${title} ${billId}`, billId, name: title })
