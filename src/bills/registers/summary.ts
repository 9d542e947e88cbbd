import { h, type Component } from 'vue'
import type { Envelope } from '@/api/request'
import type { Entry } from '@/fields'
import type { BillKind, Shown } from '@/frames/bill'
import type { Handler, Line, Section, Value } from '@/frames/detail'
import type { At } from '@/frames/at'
import SummaryPage from './SummaryPage.vue'

/** What a summary's sections are drawn with. */
export interface SummaryTools<M> {
  /** A sub-page has answered, or a save has been tried: what is missing says so from now on. */
  showsHints: boolean
  /** The line of an entry that should be filled in; `shown` where that isn't the value itself. */
  asked: (verb: '请输入' | '请选择', label: string, name: Entry<M>, shown?: Value) => Line
  /** A section's "编辑", while the record is being edited. What `ask` answers is laid over the record. */
  editButton: (ask: () => Promise<Partial<M> | undefined>) => Handler | false
}

/** A register's record at a glance: edited on sub-pages; saved, submitted and deleted here. */
export interface Summary<M extends object = object> {
  title: string
  kind: BillKind<M>
  onOpen?: (record: Shown<M>) => void
  sections: (record: Shown<M>, tools: SummaryTools<M>) => readonly Section[]
  /** What "确定" and "提交" ask for: first whatever `lacks` names, then these entries. */
  required: readonly Entry<M>[]
  lacks?: (record: Shown<M>) => string | false
  /** The permissions for the save bar, and for the two buttons below a record that is being viewed. */
  rights: { saveBar: string; edit: string; submit: string }
  submit: (query: object) => Promise<Envelope>
  deleteData: (query: object) => Promise<Envelope>
  /** Going back after "编辑" shows the record again, instead of leaving it. */
  returnsToViewing?: boolean
  /** Completed on the way to a contract: it can be submitted, but neither deleted nor just saved. */
  isProPayContract?: boolean
}

export function summaryPage<M extends object>(declare: (query: At['query']) => Summary<M>): Component {
  return () => h(SummaryPage, { declare: declare as unknown as (query: At['query']) => Summary })
}
