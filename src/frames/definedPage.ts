import { h, shallowReactive, type Component } from 'vue'
import type { BillKind } from './bill'

/**
 * A page that a frame draws by its definition. The definition stays within reach: while somebody works on it, an open
 * page takes up each change and keeps what was typed.
 */
export function definedPage(frame: Component, kind: unknown, definition: object): Component {
  const props = { kind: kind as BillKind<object>, definition: shallowReactive(definition) }
  return Object.assign(() => h(frame, props), { definition: props.definition })
}
