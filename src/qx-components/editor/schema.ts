import { Schema, type Mark, type MarkSpec, type Node as Content, type NodeSpec } from 'prosemirror-model'
import { cleanHtml, mayHave } from '@/utils/html'

/** An element's own attributes. They are kept as they came: a text from a desktop goes back as it was. */
export type Kept = Record<string, string>

const blocks =
  'address,article,aside,blockquote,center,details,div,dl,fieldset,figure,footer,form,h1,h2,h3,h4,h5,h6,header,hr,iframe,main,nav,ol,p,pre,section,table,ul,video'
export const isBlock = (node: Node) => 'matches' in node && (node as Element).matches(blocks)
export const hasBlocks = (element: Element) => [...element.children].some(isBlock)

const read = ({ localName, attributes }: HTMLElement) => ({
  tag: localName,
  kept: Object.fromEntries([...attributes].map(({ name, value }) => [name, value])),
})

/** Belongs to no window: nothing in it loads or runs. */
export const still = document.implementation.createHTMLDocument()

/**
 * The library would write a style in the browser's own words, and lose what this browser doesn't know. Wherever a tag
 * and its attributes came from, only those that a text may have are drawn.
 */
export function draw({ type, attrs }: Content | Mark, untagged = 'p') {
  const dom = still.createElement(type.spec.tags.includes(attrs.tag) ? attrs.tag : untagged)
  for (const [name, value] of Object.entries(attrs.kept as Kept))
    if (mayHave(dom.localName, name, value)) dom.setAttribute(name, value)
  return { dom, contentDOM: dom }
}

const node = (tag: string, tags: string, spec: NodeSpec, fits = (_: Element) => true): NodeSpec => ({
  group: 'block',
  tags: tags.split(','),
  attrs: { tag: { default: tag }, kept: { default: {} } },
  parseDOM: [{ tag: tags, getAttrs: element => fits(element) && read(element) }],
  toDOM: content => (spec.content ? draw(content) : draw(content).dom),
  ...spec,
})

/** Marks of this kind lie in each other in any number and order. */
const mark = (tags: string, spec?: MarkSpec): MarkSpec => ({
  tags: tags.split(','),
  attrs: { tag: { default: 'span' }, kept: { default: {} } },
  excludes: '',
  parseDOM: [{ tag: tags, getAttrs: read }],
  toDOM: content => draw(content),
  ...spec,
})

export const schema = new Schema({
  nodes: {
    doc: { content: 'block+' },
    /** A paragraph or a heading. One without a tag is a paragraph, too; in a list it is the item's plain text. */
    line: node('', 'p,h1,h2,h3,h4,h5,h6,div,address', { content: 'inline*' }, element => !hasBlocks(element)),
    box: node('div', 'div,section,article,blockquote,center,main,header,footer', { content: 'block+' }),
    list: node('ul', 'ul,ol', { content: 'item+' }),
    item: node('li', 'li', { content: 'line block*', group: '', defining: true }),
    rule: node('hr', 'hr', {}),
    /** What can't be edited here, a table for one: shown, kept as it is, removed as a whole. */
    foreign: {
      group: 'block',
      attrs: { source: {} },
      parseDOM: [
        // Any text can bring this attribute along, and cleaning the text doesn't look into it.
        { tag: '[data-foreign]', priority: 60, getAttrs: ({ dataset }) => ({ source: cleanHtml(dataset.foreign) }) },
        // Pasted.
        { tag: 'table', getAttrs: table => ({ source: cleanHtml(table.outerHTML) }) },
      ],
      toDOM: ({ attrs }) => ['div', { 'data-foreign': attrs.source }],
    },
    text: { group: 'inline' },
    break: node('br', 'br', { group: 'inline', inline: true, selectable: false }),
    picture: node('img', 'img', { group: 'inline', inline: true }),
  },
  marks: {
    link: mark('a', { inclusive: false }),
    format: mark(
      'b,strong,i,em,u,ins,s,strike,del,sub,sup,span,font,small,big,mark,code,label,cite,q,abbr,tt,kbd,var,samp,bdo',
    ),
  },
})
