import type { Component, ShallowUnwrapRef } from 'vue'
import type { BillKind, Shown } from '@/frames/bill'
import { definedPage } from '@/frames/definedPage'
import DetailPage from './DetailPage'
import type { Section } from './sections'

export interface DetailOptions<M extends object, State extends object> {
  /** Runs once, when the bill is here. What it answers, refs as their values, is handed to `sections`. */
  setup?: (bill: Shown<M>) => State
  /** Runs again whenever something it has read changes. */
  sections: (bill: Shown<M>, state: ShallowUnwrapRef<State>) => readonly Section[]
}

/** The page on which a bill is read and decided on. */
export function billDetail<M extends object, State extends object = object>(
  kind: BillKind<M>,
  options: DetailOptions<M, State>,
): Component {
  return definedPage(DetailPage, kind, options)
}
