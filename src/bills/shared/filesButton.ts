import { h } from 'vue'
import { link } from '@/frames/detail'
import { ask } from '@/platform'
import FileModal from './FileModal.vue'

/** On a row's card: its files behind a button. */
export const filesButton = (paths?: string | null) => paths && link('文件列表', () => ask(FileModal, { paths }))

/** The same, or that it has none. */
export const filesOrNone = (paths?: string | null) => filesButton(paths) || h('i', '无文件')
