import type { Component, ShallowUnwrapRef } from 'vue'
import type { Verdict } from '@/fields'
import type { At } from '../at'
import type { BillKind, Shown } from '../bill'
import { definedPage } from '../definedPage'
import type { AgreeOptions } from '../tasks'
import DetailPage from './DetailPage'
import type { Section } from './sections'
import ViewPage from './ViewPage'

export interface ShownBill<M extends object = object, State extends object = object> {
  /** Part of loading, with the bill and all its rows at hand: nothing shows before it, and a failure shows "重试". */
  prepare?: (bill: Shown<M>, at: At) => Promise<unknown>
  /** Runs once, when the bill is here. What it answers, refs as their values, is handed on. */
  setup?: (bill: Shown<M>, at: At) => State
  /** Runs again whenever something it has read changes. */
  sections: (bill: Shown<M>, state: ShallowUnwrapRef<State>) => readonly Section[]
}

export interface DetailOptions<M extends object = object, State extends object = object> extends ShownBill<M, State> {
  leaveTo?: AgreeOptions['leaveTo']
  /** False: "审批" carries no transitions, so nothing can be returned to an earlier node from there. */
  earlierNodes?: boolean
  /** Before "同意". Only tests: it is run again when something late that it has used has come. */
  check?: (bill: Shown<M>, state: ShallowUnwrapRef<State>) => Verdict
}

export interface ViewOptions<M extends object = object, State extends object = object> extends ShownBill<M, State> {
  /** Finds the bill's process instance, whose history then ends the page. */
  processOf?: (id: string, at: At) => Promise<string | undefined>
}

/** The page on which a bill is read and decided on. */
export const billDetail = <M extends object, State extends object = object>(
  kind: BillKind<M>,
  options: DetailOptions<M, State>,
): Component => definedPage(DetailPage, kind, options)

/** A bill to be read only, by the `id` in the page's address. */
export const billView = <M extends object, State extends object = object>(
  kind: BillKind<M>,
  options: ViewOptions<M, State>,
): Component => definedPage(ViewPage, kind, options)
