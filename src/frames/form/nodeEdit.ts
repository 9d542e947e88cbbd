import type { Component } from 'vue'
import type { BillKind } from '../bill'
import { definedPage } from '../definedPage'
import type { FormDefinition } from './definition'
import NodePage from './NodePage'

export interface NodeDefinition<M extends object, State extends object> extends FormDefinition<M, State> {
  /** The entries that whoever has the task may fill in. All others can be read only, and are not asked for. */
  editable: readonly (keyof M & string)[]
  /** The page on which the task is decided once the bill is saved. */
  detail: string
}

export type AnyNodeDefinition = NodeDefinition<object, object>

/** The page on which a bill is completed at a node of its process, before it is decided on. */
export function nodeEdit<M extends object, State extends object = object>(
  kind: BillKind<M>,
  definition: NodeDefinition<M, State>,
): Component {
  return definedPage(NodePage, kind, definition)
}
