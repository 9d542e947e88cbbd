import { defineComponent, h, type Component, type ShallowUnwrapRef } from 'vue'
import type { At } from '../at'
import type { BillKind, Shown } from '../bill'
import { definedPage } from '../definedPage'
import { useTask } from '../tasks'
import BackButton from '../tasks/BackButton.vue'
import type { Check, PageDefinition } from './definition'
import NodeForm from './NodeForm'
import { pageProps, useOpening } from './useOpening'

type Inner<T> = T extends readonly (infer Row)[] ? keyof Row : T extends object ? keyof T : never

/** An entry of the bill, or after a point one of its rows or of a nested record. */
export type Path<M> = { [K in keyof M & string]: K | `${K}.${Inner<M[K]> & string}${'' | `.${string}`}` }[keyof M &
  string]

export type NodePaths<M, State> =
  readonly Path<M>[] | ((bill: Shown<M>, at: At, state: ShallowUnwrapRef<State>) => readonly Path<M>[] | undefined)

export interface NodeDefinition<
  M extends object = object,
  State extends object = object,
  Prepared = unknown,
> extends PageDefinition<M, State, Prepared> {
  /** What whoever has the task may fill in. All else can be read only, and is not asked for. */
  editable: NodePaths<M, State>
  /** What must be there, whether it can be filled in here or not. */
  required?: NodePaths<M, State>
  /** The navigation bar shows the task's title, as on a detail, instead of the page's own. */
  showsTaskTitle?: boolean
  /** The kind's `title` is written anew. */
  writesTitle?: boolean
  /** Stores in its own way; `store` is the usual one. It throws when it fails. */
  save?: (bill: Shown<M>, store: () => Promise<unknown>, state: ShallowUnwrapRef<State>, at: At) => Promise<unknown>
  /** Between the save and the hand-over. After an objection the page stays. */
  afterSave?: Check<M, State>
  /** The page on which the task is decided once the bill is saved. */
  detail: string
}

const NodePage = defineComponent({
  props: pageProps<NodeDefinition>(),
  setup(props) {
    const task = useTask({ edits: true, showsTitle: !!props.definition.showsTaskTitle })
    const place = task.ready.then(({ dataId }) => ({ id: dataId, at: task.at }))
    return useOpening(
      props,
      place,
      opened => h(NodeForm, { ...props, opened, task }),
      () =>
        task.canReturn &&
        h(BackButton, { nodeObj: task.node, model: task.row, resultObj: task.transitions, disabled: true }),
    )
  },
})

/** The page on which a bill is completed at a node of its process, before it is decided on. */
export function nodeEdit<M extends object, State extends object = object, Prepared = void>(
  kind: BillKind<M>,
  definition: NodeDefinition<NoInfer<M>, State, Prepared>,
): Component {
  return definedPage(NodePage, kind, definition)
}
