/*
 * Reads and switches the formats of letters. A format is known by its CSS property, whether a
 * style or an element such as b brings it, so text from elsewhere works with the same buttons. The
 * reading side collects the marks of the selection and asks each for the property; toggleFormat
 * uses that answer to choose between giving and taking, and first strips old values of the
 * property from the marks.
 */
import type { Mark } from 'prosemirror-model'
import type { Command, EditorState } from 'prosemirror-state'
import { cssOf, spelt, withCss } from './css'
import { schema } from './schema'

interface Format {
  property: string
  value: string
  /** Written as this element instead of a style. */
  tag?: string
}

/**
 * Formats with the same property replace each other, as sub and super do. Underline and strike
 * share one too, but valueIn keeps them apart.
 */
const formats = {
  bold: { property: 'font-weight', value: 'bold', tag: 'strong' },
  italic: { property: 'font-style', value: 'italic', tag: 'em' },
  underline: { property: 'text-decoration-line', value: 'underline', tag: 'u' },
  strike: { property: 'text-decoration-line', value: 'line-through', tag: 's' },
  sub: { property: 'vertical-align', value: 'sub', tag: 'sub' },
  super: { property: 'vertical-align', value: 'super', tag: 'sup' },
  letterSpacing: { property: 'letter-spacing', value: '2em' },
  fontFamily: { property: 'font-family', value: 'Pacifico' },
  fontSize: { property: 'font-size', value: '24px' },
  color: { property: 'color', value: '#0000ff' },
  backgroundColor: { property: 'background-color', value: '#00ff00' },
} satisfies Record<string, Format>

export type LetterFormat = keyof typeof formats
const formatOf = (name: LetterFormat): Format => formats[name]

/**
 * What an element does without any style, so that b counts as bold just like strong.
 */
const tagStyles: Record<string, string> = {
  b: 'font-weight: bold',
  strong: 'font-weight: bold',
  i: 'font-style: italic',
  em: 'font-style: italic',
  u: 'text-decoration: underline',
  ins: 'text-decoration: underline',
  s: 'text-decoration: line-through',
  strike: 'text-decoration: line-through',
  del: 'text-decoration: line-through',
  sub: 'vertical-align: sub',
  sup: 'vertical-align: super',
}

/** What a mark says of the format's property; empty when it is about something else. */
function valueIn({ type, attrs }: Mark, { property, value }: Format): string {
  if (type !== schema.marks.format) return ''
  // The mark's own style wins over its element: a b with "font-weight: normal" isn't bold.
  const found = cssOf(attrs.kept.style, property) || cssOf(tagStyles[attrs.tag], property)
  // A weight of 700 is bold too. For the word "bold" Number gives NaN, and the word is returned
  // below.
  if (property === 'font-weight' && Number(found) >= 600) return value
  // Underlined and struck through go together.
  if (property === 'text-decoration-line') return found.includes(value) ? value : ''
  return found
}

/** What is left of a mark without the format. */
function without({ attrs }: Mark, { property }: Format): Mark[] {
  // The style may be written in the short form, text-decoration, which withCss wouldn't find under
  // the long name.
  const kept = withCss(withCss(attrs.kept, property), property.replace('-line', ''))
  // An element that brings the format itself becomes a span, which keeps its other styles. A span
  // with nothing left to keep is no mark at all.
  const tag = cssOf(tagStyles[attrs.tag], property) ? 'span' : attrs.tag
  return tag === 'span' && !Object.keys(kept).length ? [] : [schema.marks.format.create({ tag, kept })]
}

const markOf = ({ property, value, tag }: Format) =>
  schema.marks.format.create(tag ? { tag } : { kept: { style: `${property}: ${value}` } })

/** The marks of each stretch of the selection; those of the next letter when nothing is selected. */
function marksIn({ selection, storedMarks, doc }: EditorState): (readonly Mark[])[] {
  if (selection.empty) return [storedMarks ?? selection.$from.marks()]
  const found: (readonly Mark[])[] = []
  // Without void a block would return false, which tells nodesBetween to skip its children, and no
  // letter would be found.
  doc.nodesBetween(selection.from, selection.to, node => void (node.isInline && found.push(node.marks)))
  return found
}

/** The value that all selected letters share. */
export function letterValue(state: EditorState, name: LetterFormat): string {
  // The last mark is the innermost, whose value is the one that shows.
  const values = marksIn(state).map(marks => marks.map(mark => valueIn(mark, formatOf(name))).findLast(Boolean))
  return values.every(value => value === values[0]) ? (values[0] ?? '') : ''
}

export function hasFormat(state: EditorState, name: LetterFormat): boolean {
  const { property, value } = formatOf(name)
  // The found value is in the browser's spelling, "rgb(0, 0, 255)", so "#0000ff" has to be brought
  // into it before comparing.
  return letterValue(state, name) === spelt(property, value)
}

/** Gives the selected letters the format, or takes it away when they have it. */
export const toggleFormat =
  (name: LetterFormat): Command =>
  (state, dispatch) => {
    const wanted = formatOf(name)
    // A selection that has the format in part counts as not having it, so the first tap gives it
    // to all.
    const added = hasFormat(state, name) ? [] : [markOf(wanted)]
    const { tr, selection } = state
    const { from, to } = selection
    if (selection.empty) {
      // With nothing selected the document stays as it is, and the marks wait for the next letter.
      const others = marksIn(state)[0]!.flatMap(mark => (valueIn(mark, wanted) ? without(mark, wanted) : mark))
      dispatch?.(tr.setStoredMarks([...others, ...added]))
      return true
    }
    state.doc.nodesBetween(from, to, (node, at) => {
      if (!node.isInline) return
      // A stretch may reach beyond the selection: one from 1 to 6 with 3 to 10 selected is changed
      // from 3 to 6.
      const [start, end] = [Math.max(at, from), Math.min(at + node.nodeSize, to)]
      for (const mark of node.marks.filter(one => valueIn(one, wanted))) {
        tr.removeMark(start, end, mark)
        for (const rest of without(mark, wanted)) tr.addMark(start, end, rest)
      }
    })
    // Has to follow the loop, which would otherwise take the new mark off again wherever an equal
    // one was there before.
    for (const mark of added) tr.addMark(from, to, mark)
    dispatch?.(tr)
    return true
  }
