import type { Node as Content } from 'prosemirror-model'
import type { NodeView } from 'prosemirror-view'

/** Draws what can't be edited as its readers see it. */
export function foreignView({ attrs }: Content): NodeView {
  const dom = document.createElement('div')
  dom.className = 'editor__foreign'
  dom.contentEditable = 'false'
  dom.innerHTML = attrs.source
  return { dom, ignoreMutation: () => true }
}
