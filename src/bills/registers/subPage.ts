import type { VNode } from 'vue'
import type { Maybe, Verdict } from '@/fields'
import type { Shown } from '@/frames/bill'
import { plainForm, type At } from '@/frames/form'
import { received, useAnswer, type SubPage } from './askSubPage'
import { underHeader } from './look'

interface SubPageDefinition<M> {
  title: string | ((query: At['query']) => string)
  /** Written over whatever has been received. */
  fixed?: object
  sections: (record: Shown<M>, query: At['query']) => readonly Maybe<VNode>[]
  /** `opened` is the record as it was received. */
  check?: (record: Shown<M>, opened: M) => Verdict | Promise<Verdict>
}

/** A form on a copy of a register's record. "保存" hands it back whole, and stores nothing. */
export function subPage<M extends object>(page: SubPage, { title, fixed, sections, check }: SubPageDefinition<M>) {
  const form = plainForm({
    // Without entries of its own: what the record lacks, it lacks when it goes back.
    record: class {} as new () => M,
    prepare: (record, { query }) => void Object.assign(record, received(query.formData, {}), fixed),
    setup: record => ({ opened: { ...record }, answer: useAnswer(page) }),
    sections: (record, _state, { query }) => sections(record, query),
    check: (record, { opened }) => check?.(record, opened as M),
    actions: (record, { answer }) => [{ text: '保存', run: () => answer(record) }],
  })
  return underHeader(title, form)
}
