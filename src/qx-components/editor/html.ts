/*
 * Turns stored HTML into the editor's document and back without losing what the editor can't hold.
 * On the way in the text is cleaned, bare text is wrapped, and each block goes through a trial
 * run; what doesn't survive that is kept as source in a data-foreign attribute. On the way out
 * each block is serialized by itself and the sources are put back last. Breaks that hold a line
 * open are dropped by read and added again by write, so both sides must agree on them.
 */
import { DOMParser, DOMSerializer, type Node as Content } from 'prosemirror-model'
import { cleanHtml } from '@/utils/html'
import { draw, hasBlocks, isBlock, schema, still } from './schema'

const { doc, line } = schema.nodes
const parser = DOMParser.fromSchema(schema)
const shown = DOMSerializer.fromSchema(schema)

function elements(html: string): HTMLElement {
  const root = still.createElement('div')
  root.innerHTML = html
  return root
}

/**
 * Lines can come out under a name of their own here, which lets writeBlock find them and decide
 * what they become.
 */
const stored = new DOMSerializer({ ...shown.nodes, line: node => draw(node, 'x-line') }, shown.marks)

const linesOf = (root: ParentNode, tags = 'p,h1,h2,h3,h4,h5,h6,div,address') =>
  [...root.querySelectorAll(tags)].filter(element => !hasBlocks(element))

function lastIn(node: Node): Node {
  // Text of nothing but whitespace is passed over, so in "<p>一<b>二<br></b> </p>" the break is
  // found. An element without content is its own last node.
  const last = [...node.childNodes].findLast(child => child.nodeType !== Node.TEXT_NODE || child.textContent!.trim())
  return last ? lastIn(last) : node
}

/** The last break of a line only holds it open, which the editor does by itself. */
function dropLastBreaks(root: HTMLElement) {
  // Items are asked for separately because their text may stand in them without a paragraph. One
  // break goes per line: "一<br><br>" keeps the first.
  for (const element of [...linesOf(root), ...linesOf(root, 'li')]) {
    const last = lastIn(element)
    if (last.nodeName === 'BR') (last as Element).remove()
  }
  return root
}

/** All that a reader sees: letters, pictures and rules, each with what it stands in. */
function seen(root: Node): string {
  // Neighbours in the same surroundings are joined, so it doesn't matter into how many text nodes
  // the letters are split.
  const pieces: { within: string; what: string }[] = []
  const add = (within: string, what: string) => {
    const last = pieces.at(-1)
    if (last?.within === within) last.what += what
    else pieces.push({ within, what })
  }
  const look = (node: Node, around: string[]) => {
    if (node.nodeType === Node.TEXT_NODE) {
      const text = node.textContent!.replace(/[ \t\r\n]+/g, '')
      // Sorted, because strong in span looks the same as span in strong. The parser may swap them.
      if (text) add([...around].sort().join(), text)
    }
    if (!('attributes' in node)) return
    const element = node as Element
    const own = [element.localName, ...[...element.attributes].map(({ name, value }) => `${name}=${value}`).sort()]
    // A p without attributes counts for nothing, so an item's bare text equals the same text in a
    // paragraph.
    const within = own.join(' ') === 'p' ? around : [...around, own.join(' ')]
    // These have no letters, so a mark is left for them; otherwise a lost picture would go
    // unnoticed.
    if (/^(img|br|hr|video|audio)$/.test(element.localName)) add([...within].sort().join(), '•')
    for (const child of node.childNodes) look(child, within)
  }
  for (const child of root.childNodes) look(child, [])
  return JSON.stringify(pieces)
}

function isHeldWhole(element: Element) {
  const own = still.createElement('div')
  // A copy, since dropLastBreaks changes what it is given. It has done so by the time both sides
  // are compared, so breaks that just hold a line open make no difference.
  own.append(element.cloneNode(true))
  const held = still.createElement('div')
  shown.serializeFragment(parser.parse(dropLastBreaks(own)).content, { document: still }, held)
  return seen(own) === seen(held)
}

/** Puts a stand-in, as small as possible, in the place of everything that the editor would spoil. */
function setForeignAside(root: Element) {
  for (const element of [...root.children]) {
    if (isHeldWhole(element)) continue
    // Boxes are opened first, to save the lines beside a table from being set aside with it. A
    // table isn't among them and goes whole.
    if (hasBlocks(element) && element.matches('div,section,article,blockquote,center,main')) {
      setForeignAside(element)
      if (isHeldWhole(element)) continue
    }
    const place = still.createElement('div')
    place.dataset.foreign = element.outerHTML
    element.replaceWith(place)
  }
}

/** Bare text becomes paragraphs. */
function wrapText(root: HTMLElement) {
  let paragraph: HTMLElement | undefined
  for (const node of [...root.childNodes]) {
    if (isBlock(node)) paragraph = undefined
    else if (paragraph) paragraph.append(node)
    else if (node.nodeType !== Node.TEXT_NODE || node.textContent!.trim()) {
      // The paragraph takes the node's place before the node moves into it. The other way round
      // the place would be lost.
      paragraph = still.createElement('p')
      node.replaceWith(paragraph)
      paragraph.append(node)
    } else node.remove()
  }
}

/** The text to edit: all of it that a reader is shown. */
export function read(html: string): Content {
  // Cleaning comes first, because the sources set aside below are later written and shown from
  // what it leaves.
  const root = elements(cleanHtml(html))
  wrapText(root)
  setForeignAside(root)
  // An empty text still needs one line to write on, which write turns back into an empty string.
  return root.children.length ? parser.parse(dropLastBreaks(root)) : doc.create(null, line.create())
}

/** Blanks that a page would swallow. */
function keepBlanks(element: Element) {
  const texts = still.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  // Starts as a blank, so that one at the beginning is kept too, and runs on across text nodes.
  // Two blanks, a, two blanks, b become: hard, plain, a, plain, hard, b.
  let before = ' '
  while (texts.nextNode()) {
    const text = texts.currentNode as Text
    text.data = text.data.replace(/[\s\S]/g, letter => (before = letter === ' ' && before === ' ' ? '\u00a0' : letter))
  }
}

/** For the clipboard. Whoever pastes from it goes by what a page would show. */
class Copier extends DOMSerializer {
  override serializeFragment(...[content, options, target]: Parameters<DOMSerializer['serializeFragment']>) {
    const copied = super.serializeFragment(content, options, target)
    // Inner content is serialized with a target. Just the outermost call has none, so the blanks
    // are treated once, when everything is in place.
    if (!target) linesOf(copied).forEach(keepBlanks)
    return copied
  }
}
export const copier = new Copier(shown.nodes, shown.marks)

function writeBlock(block: Content): string {
  const root = still.createElement('div')
  root.append(stored.serializeNode(block, { document: still }))
  for (const element of [...linesOf(root), ...root.querySelectorAll('x-line')]) {
    keepBlanks(element)
    const last = lastIn(element)
    // A line that is empty or ends with a break needs one more to show its height: an empty line
    // is stored as "<p><br></p>".
    if (last === element || last.nodeName === 'BR') element.append(still.createElement('br'))
  }
  for (const element of root.querySelectorAll('x-line')) {
    const isItemText = element.matches('li > :first-child') && !element.attributes.length
    const paragraph = still.createElement('p')
    for (const { name, value } of element.attributes) paragraph.setAttribute(name, value)
    paragraph.append(...element.childNodes)
    element.replaceWith(...(isItemText ? paragraph.childNodes : [paragraph]))
  }
  // Comes last, so that neither the blanks nor the breaks above touch a foreign source.
  for (const place of root.querySelectorAll<HTMLElement>('[data-foreign]')) place.outerHTML = place.dataset.foreign!
  return root.innerHTML
}

/**
 * ProseMirror never changes a node but replaces it, so the same node has the same HTML. Entries go
 * when their node does.
 */
const written = new WeakMap<Content, string>()

const isEmptyLine = (node: Content) => node.type === line && !node.childCount

/** The text as it is stored; empty when nothing is in it. Blocks that haven't changed aren't written anew. */
export function write(content: Content): string {
  if (content.childCount === 1 && isEmptyLine(content.firstChild!)) return ''
  const parts: string[] = []
  content.forEach(block => {
    if (!written.has(block)) written.set(block, writeBlock(block))
    parts.push(written.get(block)!)
  })
  return parts.join('')
}
