/*
 * Builds the editor's toolbar as a list of tools, each with a name, an icon and an action on the
 * view. Small factories make the tools for letters, lines and lists, and most actions are editor
 * commands sent through one wrapper that looks after stored marks and undo steps. The state tests
 * behind isOn read the editor state and change nothing. Inserting a picture and leaving lists work
 * on the view directly, since they take more than one transaction or have to wait.
 */
import dayjs from 'dayjs'
import { closeHistory, redo, undo } from 'prosemirror-history'
import { TextSelection, type Command, type EditorState } from 'prosemirror-state'
import type { EditorView } from 'prosemirror-view'
import { hasFormat, letterValue, toggleFormat, type LetterFormat } from './letters'
import {
  changeLines,
  hasLineFormat,
  isHeading,
  lineValue,
  toggleHeading,
  toggleLineFormat,
  type LineFormat,
} from './lines'
import { indent, leaveList, listKind, toggleList, type ListKind } from './lists'
import { insertPicture } from './pictures'
import { schema } from './schema'

export interface Tool {
  name: string
  /** A drawing on 24 × 24. */
  icon: string
  /** The colour that the tool gives. */
  tint?: string
  /**
   * The result may be anything, so that a command and the asynchronous picture insertion both fit.
   */
  run: (view: EditorView) => unknown
  /**
   * Left out where a tool has no state to show, such as the date or undo.
   */
  isOn?: (state: EditorState) => boolean
}

/** What is typed next keeps the formats that were chosen for it, and what was typed before is undone apart. */
const command = (run: Command) => (view: EditorView) => {
  // Read before the command runs, because a step in a transaction drops the stored marks. They are
  // put back unless the command has set marks itself; then its own choice stands.
  const { storedMarks } = view.state
  run(view.state, tr =>
    view.dispatch(closeHistory(tr.storedMarksSet || !storedMarks ? tr : tr.setStoredMarks(storedMarks))),
  )
}

/**
 * By default the tool is on only when the selection has the format that the tool gives; a looser
 * test can be passed instead.
 */
const letters = (name: string, icon: string, format: LetterFormat, isOn = hasFormat, tint?: string): Tool => ({
  name,
  icon,
  tint,
  run: command(toggleFormat(format)),
  isOn: state => isOn(state, format),
})
const anyLetters = (state: EditorState, format: LetterFormat) => !!letterValue(state, format)

const lines = (name: string, icon: string, format: LineFormat, isOn = hasLineFormat): Tool => ({
  name,
  icon,
  run: command(toggleLineFormat(format)),
  isOn: state => isOn(state, format),
})
/**
 * On for any value that the selected lines share, not just the tool's own. With a margin of 10px
 * the tool is on, yet pressing it sets 20px, and only the next press clears it. Lines with
 * different values leave it off.
 */
const anyLines = (state: EditorState, format: LineFormat) => !!lineValue(state, format)

const list = (name: string, icon: string, kind: ListKind): Tool => ({
  name,
  icon,
  run: command(toggleList(kind)),
  isOn: kind === 'check' ? undefined : state => listKind(state) === kind,
})

const clearFormats: Command = (state, dispatch) => {
  const { from, to } = state.selection
  // Headings become paragraphs and the lines lose all their own attributes, even when the
  // selection is just a cursor.
  const cleared = changeLines(() => ({ tag: '', kept: {} }))
  // Links stay, as only the format marks go. The stored marks are set last, because a step after
  // them would drop them, and to an empty list, so that the wrapper doesn't bring the old ones
  // back.
  return cleared(state, tr => dispatch?.(tr.removeMark(from, to, schema.marks.format).setStoredMarks([])))
}

const insertDate: Command = (state, dispatch) => {
  // Month and day are written without a leading zero. Selected text is replaced.
  dispatch?.(state.tr.insertText(dayjs().format('YYYY/M/D')).scrollIntoView())
  return true
}

/** Parts the line, so that there is one below to write on. */
const insertDivider: Command = (state, dispatch) => {
  const tr = state.tr.deleteSelection()
  // At the start of a line there is nothing to part, and the rule simply goes above it. After a
  // split the cursor stands at the start of the lower half.
  if (tr.selection.$from.parentOffset) tr.split(tr.selection.from)
  // With the cursor in the middle of "abcd", this leaves "ab", the rule and "cd". At the end of a
  // line, the lower half is an empty line to write on.
  dispatch?.(tr.insert(tr.selection.$from.before(), schema.nodes.rule.create()).scrollIntoView())
  return true
}

const clearAll: Command = (state, dispatch) => {
  // The document must hold at least one block, so an empty line takes the place of the old content
  // instead of nothing.
  const tr = state.tr.replaceWith(0, state.doc.content.size, schema.nodes.line.create())
  // Resolved in the transaction's new document, because the old positions are gone with the text.
  dispatch?.(tr.setSelection(TextSelection.atStart(tr.doc)))
  return true
}

const letterA = 'M6 15.5 12 4l6 11.5M8.2 11.5h7.6'

export const tools: Tool[] = [
  letters('加粗', 'M7 5h6a3.5 3.5 0 0 1 0 7H7zM7 12h7a3.5 3.5 0 0 1 0 7H7z', 'bold'),
  letters('斜体', 'M10 5h7M7 19h7M14 5l-4 14', 'italic'),
  letters('下划线', 'M7 4v7a5 5 0 0 0 10 0V4M5 20h14', 'underline'),
  letters(
    '删除线',
    'M17 8c-.6-2-2.5-3-5-3-2.7 0-4.5 1.2-4.5 3.2 0 1.5 1 2.5 2.7 3.2M4 12h16M16.7 14.5c1 2.6-1.2 4.5-4.7 4.5-2.8 0-4.7-1.1-5-3',
    'strike',
  ),
  lines('左对齐', 'M4 6h16M4 10h10M4 14h16M4 18h10', 'left'),
  lines('居中', 'M4 6h16M7 10h10M4 14h16M7 18h10', 'center'),
  lines('右对齐', 'M4 6h16M10 10h10M4 14h16M10 18h10', 'right'),
  lines('两端对齐', 'M4 6h16M4 10h16M4 14h16M4 18h16', 'justify'),
  lines('行高', 'M12 6h8M12 12h8M12 18h8M6 5v14M3.5 7.5 6 5l2.5 2.5M3.5 16.5 6 19l2.5-2.5', 'lineHeight', anyLines),
  letters(
    '字间距',
    'M8 14 12 4l4 10M9.4 10.5h5.2M4 19h16M6.5 16.5 4 19l2.5 2.5M17.5 16.5 20 19l-2.5 2.5',
    'letterSpacing',
    anyLetters,
  ),
  lines('段前距', 'M4 4h16M12 7v5M9.5 9.5 12 12l2.5-2.5M4 16h16M4 20h10', 'marginTop', anyLines),
  lines('段后距', 'M4 4h16M4 8h10M12 17v-5M9.5 14.5 12 12l2.5 2.5M4 20h16', 'marginBottom', anyLines),
  {
    name: '清除格式',
    icon: 'M10 19h10M4.5 13.5l8-8.5L19 11l-7.5 8H9zM8.5 9.3l6.3 6',
    // The lists go first, in transactions of their own. The command then reads the view's state
    // afresh, so it clears the lines where they lie after the lifting.
    run: view => (leaveList(view), command(clearFormats)(view)),
  },
  letters('字体', 'M5 19 11 5h2l6 14M7.5 14h9M3.5 19h3.5M17 19h3.5', 'fontFamily', anyLetters),
  letters('字号', 'M2.5 19 8 5l5.5 14M4.5 14.5h7M15 19l3.2-8 3.3 8M16.2 16.5h4', 'fontSize'),
  letters('文字颜色', letterA, 'color', hasFormat, '#0000ff'),
  letters('背景颜色', 'M9 13.5 17 4l3.5 3-8 9.5zM9 13.5 7 17l5.5-.5', 'backgroundColor', hasFormat, '#00ff00'),
  { name: '日期', icon: 'M4.5 6h15v14h-15zM4.5 10.5h15M8.5 3.5V8M15.5 3.5V8', run: command(insertDate) },
  list('待办列表', 'M3.5 6.5 5 8l3-3.5M3.5 16.5 5 18l3-3.5M12 6.5h8.5M12 16.5h8.5', 'check'),
  list(
    '有序列表',
    'M10 6h10.5M10 12h10.5M10 18h10.5M4 4.5 5.5 4v5M4 15.5c.5-1.2 2.8-1 2.8.5 0 1.2-2.8 2.2-2.8 4h3',
    'ordered',
  ),
  list('无序列表', 'M10 6h10.5M10 12h10.5M10 18h10.5M5 6h.01M5 12h.01M5 18h.01', 'bullet'),
  { name: '撤销', icon: 'M8.5 5 4 9.5 8.5 14M4 9.5h10.5a5 5 0 0 1 0 10H11', run: command(undo) },
  { name: '重做', icon: 'M15.5 5 20 9.5 15.5 14M20 9.5H9.5a5 5 0 0 0 0 10H13', run: command(redo) },
  { name: '减少缩进', icon: 'M4 5h16M11 10h9M11 14h9M4 19h16M7.5 9.5 5 12l2.5 2.5', run: command(indent(-1)) },
  { name: '增加缩进', icon: 'M4 5h16M11 10h9M11 14h9M4 19h16M5 9.5 7.5 12 5 14.5', run: command(indent(1)) },
  { name: '分割线', icon: 'M3.5 12h17M8 6h8M8 18h8', run: command(insertDivider) },
  { name: '图片', icon: 'M4 5h16v14H4zM4 16l5-5 4.5 4.5L16 13l4 4M15.5 9h.01', run: insertPicture },
  { name: '大标题', icon: 'M4 5v14M13 5v14M4 12h9M17 11.5l3-1.5v9', run: command(toggleHeading), isOn: isHeading },
  letters('下标', 'M4 5l8.5 11M12.5 5 4 16M16.5 16.5c.5-1.6 3.5-1.3 3.5.4 0 1.3-3.5 2.3-3.5 4.1H20', 'sub'),
  letters('上标', 'M4 8l8.5 11M12.5 8 4 19M16.5 4.5c.5-1.6 3.5-1.3 3.5.4 0 1.3-3.5 2.3-3.5 4.1H20', 'super'),
  {
    name: '清空',
    icon: 'M4.5 7h15M9.5 7V4.5h5V7M6.5 7l.8 13h9.4l.8-13M10.5 11v5.5M13.5 11v5.5',
    run: command(clearAll),
  },
  lines('从右到左', 'M13 4v11M17 4v11M19.5 4H10a3.5 3.5 0 0 0 0 7h3M20 19.5H4.5M7 17l-2.5 2.5L7 22', 'rtl'),
]
