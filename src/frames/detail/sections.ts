import { h, type VNode } from 'vue'
import type { Shown } from '@/frames/bill'
import FileList from '@/qx-components/fileList/FileList.vue'
import type { AttachmentPaths } from '@/qx-components/fileList/attachments'
import ActionCollapse from './ActionCollapse.vue'
import Collapse from './Collapse.vue'
import DefaultList from './DefaultList.vue'
import { LabelLines, type Line } from './LabelLines'

export type Section = VNode | false | null | undefined | '' | 0

// A section with `data-tab` has a tab of that name.

export const lines = (title: string, rows: readonly Line[]): VNode =>
  h(Collapse, { key: title, name: title, 'data-tab': title }, () => h(LabelLines, { lines: rows }))

/** Child rows, each with its own lines. */
export const cards = <Row extends object>(
  title: string,
  rows: readonly Row[] | null | undefined,
  of: (row: Shown<Row>) => readonly Line[],
): VNode =>
  h(ActionCollapse, {
    key: title,
    name: title,
    'data-tab': title,
    rows: rows ?? [],
    lines: of as (row: object) => readonly Line[],
  })

export const attachments = (paths: AttachmentPaths, title = '附件'): VNode =>
  h(DefaultList, { key: title, name: title }, () => h(FileList, { fileList: paths }))
