import { defineComponent, h, type Component } from 'vue'
import type { Maybe } from '@/fields'
import type { BillKind } from '../bill'
import { definedPage } from '../definedPage'
import ActionsForm from './ActionsForm'
import type { PageDefinition, Told } from './definition'
import { pageProps, useAtWithoutTask, useOpening } from './useOpening'

export interface Action {
  text: string
  /** A way out, such as "关闭": outlined, and nothing is checked or waited for. */
  plain?: boolean
  /** Runs when the form is right. A refusal that it throws is shown, and the page stays. */
  run: () => unknown
}

export interface PlainDefinition<M extends object = object, State extends object = object, Prepared = unknown>
  extends PageDefinition<M, State, Prepared>, Pick<BillKind<M>, 'head'> {
  record: new () => M
  actions: Told<M, State, readonly Maybe<Action>[]>
}

const PlainPage = defineComponent({
  props: pageProps<PlainDefinition>(),
  setup: props => useOpening(props, { at: useAtWithoutTask() }, opened => h(ActionsForm, { ...props, opened })),
})

/** A form without a process. It begins with a new record, which `prepare` may fill; its buttons are its own. */
export function plainForm<M extends object, State extends object = object, Prepared = void>(
  definition: PlainDefinition<M, State, Prepared>,
): Component {
  return definedPage(PlainPage, { record: definition.record, head: definition.head }, definition)
}
