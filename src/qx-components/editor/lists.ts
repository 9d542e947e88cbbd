/*
 * Turns lines into lists and back, and handles the levels, splitting and check boxes of their
 * items. Most of it starts from the innermost list around the selection's start, whose tag and
 * first item tell its kind. A check list is a ul whose items carry data-checked, so changing the
 * kind rewrites the attributes of the list and of its items together.
 */
import type { Node as Content } from 'prosemirror-model'
import { liftListItem, sinkListItem, splitListItem, wrapInList } from 'prosemirror-schema-list'
import type { Command, EditorState, Transaction } from 'prosemirror-state'
import type { EditorView } from 'prosemirror-view'
import { indentLines } from './lines'
import { schema, type Kept } from './schema'

const { list, item } = schema.nodes

export type ListKind = 'check' | 'ordered' | 'bullet'

/** Shows the box to every reader, without a style sheet. */
const box = (isChecked: boolean): Kept => ({
  'data-checked': String(isChecked),
  style: `list-style-type: "${isChecked ? '☑' : '☐'} "`,
})
const isCheckItem = (node: Content) => node.type === item && 'data-checked' in node.attrs.kept

function listAround({ selection: { $from } }: EditorState) {
  // Goes from the inside out, so in nested lists the inner one counts. Depth 0 is the document
  // itself, which is no list.
  for (let depth = $from.depth; depth > 0; depth--)
    if ($from.node(depth).type === list) return { node: $from.node(depth), at: $from.before(depth) }
}

export function listKind(state: EditorState): ListKind | undefined {
  const node = listAround(state)?.node
  if (!node) return
  // Asked before the tag, since a check list would otherwise count as a bullet list.
  if (isCheckItem(node.firstChild!)) return 'check'
  return node.attrs.tag === 'ol' ? 'ordered' : 'bullet'
}

/** Makes the list around the selection one of this kind. */
function turnInto(kind: ListKind, state: EditorState, tr: Transaction) {
  const { node, at } = listAround(state)!
  tr.setNodeMarkup(at, null, { tag: kind === 'ordered' ? 'ol' : 'ul', kept: {} })
  // The 1 steps over the list's opening: with the list at 10 and a first item of size 6, the items
  // lie at 11 and 17. Nested lists keep their kind.
  node.forEach((_, offset) => tr.setNodeMarkup(at + 1 + offset, null, { kept: kind === 'check' ? box(false) : {} }))
  return tr
}

export const toggleList =
  (kind: ListKind): Command =>
  (state, dispatch) => {
    // Choosing the list's own kind lifts the items out by one level. Outside a list, wrapping
    // comes first, and the state after it is worked out to find the new list; both changes share
    // one transaction.
    if (listKind(state) === kind) return liftListItem(item)(state, dispatch)
    if (listAround(state)) dispatch?.(turnInto(kind, state, state.tr))
    else return wrapInList(list)(state, dispatch && (tr => dispatch(turnInto(kind, state.apply(tr), tr))))
    return true
  }

/** Items go a level down or up, other lines in or out. */
export const indent =
  (steps: 1 | -1): Command =>
  (state, dispatch) => {
    const move = !listAround(state) ? indentLines(steps) : steps > 0 ? sinkListItem(item) : liftListItem(item)
    return move(state, dispatch)
  }

/** A new item starts unchecked. */
export const splitItem: Command = (state, dispatch) =>
  splitListItem(item, listKind(state) === 'check' ? { kept: box(false) } : undefined)(state, dispatch)

export const toggleCheck =
  (at: number): Command =>
  (state, dispatch) => {
    const node = state.doc.nodeAt(at)
    if (!node || !isCheckItem(node)) return false
    dispatch?.(state.tr.setNodeMarkup(at, null, { kept: box(node.attrs.kept['data-checked'] !== 'true') }))
    return true
  }

/** Takes the selected items out of all lists. */
export function leaveList(view: EditorView) {
  // Each lift goes up one level, so an item two lists deep takes two rounds. The state is read
  // anew for each, and a lift that can't be done ends the loop.
  while (listAround(view.state) && liftListItem(item)(view.state, view.dispatch));
}
