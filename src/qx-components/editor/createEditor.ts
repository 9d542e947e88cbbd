import { baseKeymap, chainCommands, createParagraphNear, liftEmptyBlock, splitBlockAs } from 'prosemirror-commands'
import { history, redo, undo } from 'prosemirror-history'
import { keymap } from 'prosemirror-keymap'
import { EditorState, TextSelection, type Command } from 'prosemirror-state'
import { EditorView } from 'prosemirror-view'
import { guardLinks } from '@/utils/guardLinks'
import { cleanHtml } from '@/utils/html'
import { foreignView } from './foreignView'
import { copier, read } from './html'
import type { LineAttrs } from './lines'
import { splitItem, toggleCheck } from './lists'
import { schema } from './schema'

const { line, item, break: lineBreak } = schema.nodes

/** The next line looks like this one; only a heading ends with its line. */
const newLine: Command = (state, dispatch) => {
  const marks = state.storedMarks ?? state.selection.$from.marks()
  const split = splitBlockAs((node, atEnd) => {
    const { tag, kept } = node.attrs as LineAttrs
    return { type: line, attrs: atEnd && /^h\d$/.test(tag) ? {} : { tag, kept } }
  })
  return split(state, dispatch && (tr => dispatch(tr.ensureMarks(marks))))
}

const breakLine: Command = (state, dispatch) => {
  dispatch?.(state.tr.replaceSelectionWith(lineBreak.create()).scrollIntoView())
  return true
}

const keys = {
  ...baseKeymap,
  Enter: chainCommands(splitItem, createParagraphNear, liftEmptyBlock, newLine),
  'Shift-Enter': breakLine,
  'Mod-z': undo,
  'Mod-y': redo,
  'Shift-Mod-z': redo,
}

/** A tap on an item's box. */
function tickItem(view: EditorView, at: number, event: MouseEvent) {
  const row = view.nodeDOM(at) as HTMLElement
  const isBox = event.clientX < row.getBoundingClientRect().left
  return isBox && toggleCheck(at)(view.state, view.dispatch)
}

/** A tap below a text that ends with a table or a rule: there must be a line to write on. */
function addLastLine({ state, dom, dispatch }: EditorView, { clientY }: MouseEvent) {
  const last = dom.lastElementChild!.getBoundingClientRect()
  if (state.doc.lastChild!.type === line || clientY < last.bottom) return false
  const tr = state.tr.insert(state.doc.content.size, line.create())
  dispatch(tr.setSelection(TextSelection.atEnd(tr.doc)).scrollIntoView())
  return true
}

export const stateOf = (html: string) => EditorState.create({ doc: read(html), plugins: [history(), keymap(keys)] })

/** Pictures that lie on the writer's own machine. */
const ownPictures = /<img\b[^>]*\ssrc=["']?(file|blob|content):[^>]*>/gi

export function createEditor(
  place: HTMLElement,
  html: string,
  attributes: Record<string, string>,
  /** After every step, with whether the text is another one now. */
  changed: (view: EditorView, isEdited: boolean) => void,
) {
  const view: EditorView = new EditorView(place, {
    state: stateOf(html),
    attributes,
    nodeViews: { foreign: foreignView },
    // The page's bars cover what is nearer to its edges.
    scrollMargin: { top: 60, bottom: 120, left: 0, right: 0 },
    scrollThreshold: { top: 60, bottom: 120, left: 0, right: 0 },
    dispatchTransaction(transaction) {
      view.updateState(view.state.apply(transaction))
      changed(view, transaction.docChanged)
    },
    clipboardSerializer: copier,
    transformPastedHTML: html => cleanHtml(html.replace(ownPictures, '')),
    handleDOMEvents: { click: (_view, event) => guardLinks(event) },
    handleClickOn: (view, _pos, node, at, event) => node.type === item && tickItem(view, at, event),
    handleClick: (view, _pos, event) => addLastLine(view, event),
  })
  return view
}
