import { reactive, type VNode } from 'vue'
import type { Maybe, Rules, Verdict } from '@/fields'
import { ask } from '@/platform'
import type { Shown } from '../../bill'
import FieldsSheet from './FieldsSheet.vue'

export interface FieldsAsked<M> {
  title: string
  fields: (record: Shown<M>) => readonly Maybe<VNode>[]
  /** After the fields' own rules. The sheet waits for it, and stays open when it objects or throws. */
  check?: (record: Shown<M>) => Verdict | Promise<Verdict>
  /** The user has typed or chosen something. */
  onEntered?: () => void
  /** Runs in the sheet's setup. */
  onOpen?: (record: Shown<M>) => void
  rules?: Rules
  /** The buttons' words. With `save` false the sheet only shows. */
  save?: string | false
  close?: string
}

/** Lets the user fill in a record on a sheet above the page. Answers it, or nothing when they close the sheet. */
export async function askFields<M extends object>(record: M, asked: FieldsAsked<M>) {
  const answer = await ask(FieldsSheet, { record: reactive(record), asked: asked as unknown as FieldsAsked<object> })
  return answer as Shown<M> | undefined
}
