import { h } from 'vue'
import { attachments, lines, type Line, type Section } from '@/frames/detail'
import HtmlText from '@/utils/HtmlText.vue'
import './approval.css'

interface Published {
  content?: string
  attachments?: string | null
  intensiveType?: string
}

/** What an approver decides on. Only files that are for everybody may be taken along. */
export const publishedSections = (record: Published, head: readonly Line[]): Section[] => [
  lines('基本信息', [...head, ['内容', h(HtmlText, { class: 'approved-text', html: record.content })]]),
  attachments(record.attachments, '附件信息', { isDownload: record.intensiveType === 'ordinary' }),
]
