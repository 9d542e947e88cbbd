import type { ShallowUnwrapRef, VNode } from 'vue'
import type { Maybe, Verdict } from '@/fields'
import type { At } from '../at'
import type { Shown } from '../bill'

/** What comes after `setup` gets the bill, the state that `setup` has answered, and where the page was opened. */
export type Told<M, State, Answer> = (bill: Shown<M>, state: ShallowUnwrapRef<State>, at: At) => Answer

export type Check<M, State> = Told<M, State, Verdict | Promise<Verdict>>

/** What every page says of the record that is filled in on it, in the order in which it is used. */
export interface PageDefinition<M extends object, State extends object, Prepared> {
  /** Part of loading: reads what else is needed, and may change the bill. A failure shows "重试". */
  prepare?: (bill: Shown<M>, at: At) => Prepared | Promise<Prepared>
  /** Runs once, with the whole bill at hand. What it answers, refs as their values, is the page's state. */
  setup?: (bill: Shown<M>, at: At, prepared: Prepared) => State
  /** Runs again whenever something it has read changes: it makes no calls and changes nothing. */
  sections: Told<M, State, readonly Maybe<VNode>[]>
  /** Before the fields' own rules. */
  checkFirst?: Check<M, State>
  /** The first wrong field's message is said in a toast, too. */
  saysFirstWrong?: boolean
  /** After the fields' own rules. */
  check?: Check<M, State>
}

// Definitions are checked where they are written; the frames know no bill.
export type AnyDefinition = PageDefinition<object, object, unknown>
