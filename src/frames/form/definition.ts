import type { ShallowUnwrapRef, VNode } from 'vue'
import type { Maybe } from '@/fields'
import type { Shown } from '../bill'

/** What a page says of the bill that is filled in on it. */
export interface FormDefinition<M extends object, State extends object> {
  /** Runs once, with the whole bill at hand. What it answers, refs as their values, is handed to the others. */
  setup?: (bill: Shown<M>) => State
  /** Runs again whenever something it has read changes: it makes no calls and changes nothing. */
  sections: (bill: Shown<M>, state: ShallowUnwrapRef<State>) => readonly Maybe<VNode>[]
  /** "保存" checks the bill as "保存并提交" does. */
  checksDraft?: boolean
  /** What the fields' own rules can't tell: a text is shown and ends it, false ends it when the user knows already. */
  check?: (bill: Shown<M>, state: ShallowUnwrapRef<State>) => Objection | Promise<Objection>
}

type Objection = string | boolean | void

// Definitions are checked where they are written; the frames know no bill.
export type AnyDefinition = FormDefinition<object, object>
