/*
 * Reads and changes the style and tag of the lines that the selection touches. One search finds
 * these lines for queries and commands alike. Commands pass each line's attributes through a
 * change function and gather the results in one transaction, while the toggles first ask a query
 * whether to set or to clear.
 */
import type { Node as Content } from 'prosemirror-model'
import type { Command, EditorState } from 'prosemirror-state'
import { cssOf, spelt, withCss } from './css'
import { schema, type Kept } from './schema'

const formats = {
  left: ['text-align', 'left'],
  center: ['text-align', 'center'],
  right: ['text-align', 'right'],
  justify: ['text-align', 'justify'],
  lineHeight: ['line-height', '2'],
  marginTop: ['margin-top', '20px'],
  marginBottom: ['margin-bottom', '20px'],
  rtl: ['direction', 'rtl'],
} satisfies Record<string, [property: string, value: string]>

export type LineFormat = keyof typeof formats

export interface LineAttrs {
  tag: string
  kept: Kept
}

function linesIn({ doc, selection }: EditorState) {
  const found: { node: Content; at: number }[] = []
  // The callback must answer undefined: a false would keep the search from going down into that
  // node, and lines inside lists or boxes would be missed.
  doc.nodesBetween(
    selection.from,
    selection.to,
    (node, at) => void (node.type === schema.nodes.line && found.push({ node, at })),
  )
  return found
}

export const changeLines =
  (change: (attrs: LineAttrs) => Partial<LineAttrs>): Command =>
  (state, dispatch) => {
    const { tr } = state
    // New attributes leave a line's size as it was, so positions found in the old document still
    // hold after each change.
    for (const { node, at } of linesIn(state))
      tr.setNodeMarkup(at, null, { ...node.attrs, ...change(node.attrs as LineAttrs) })
    dispatch?.(tr)
    return true
  }

/** The value that all selected lines share. */
export function lineValue(state: EditorState, name: LineFormat): string {
  const values = linesIn(state).map(({ node }) => cssOf(node.attrs.kept.style, formats[name][0]))
  return values.every(value => value === values[0]) ? (values[0] ?? '') : ''
}

export const hasLineFormat = (state: EditorState, name: LineFormat) =>
  lineValue(state, name) === spelt(...formats[name])

export const toggleLineFormat =
  (name: LineFormat): Command =>
  (state, dispatch) => {
    const [property, value] = formats[name]
    const wanted = hasLineFormat(state, name) ? '' : value
    return changeLines(({ kept }) => ({ kept: withCss(kept, property, wanted) }))(state, dispatch)
  }

export const isHeading = (state: EditorState) => linesIn(state).some(({ node }) => node.attrs.tag === 'h1')

export const toggleHeading: Command = (state, dispatch) => {
  // With an h1 and a plain line selected, both get the empty tag, which is drawn as a paragraph.
  const tag = isHeading(state) ? '' : 'h1'
  return changeLines(() => ({ tag }))(state, dispatch)
}

const INDENT = 'padding-inline-start'

/** Moves the lines in or out by the width of two letters. */
export const indentLines = (steps: 1 | -1) =>
  changeLines(({ kept }) => {
    // Without an indent, a step in gives 2em and the next 4em. A step out from 2em gives 0, passed
    // on as an empty value.
    const width = Math.max(0, (parseFloat(cssOf(kept.style, INDENT)) || 0) + 2 * steps)
    return { kept: withCss(kept, INDENT, width ? `${width}em` : '') }
  })
