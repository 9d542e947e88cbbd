import type { Node as Content } from 'prosemirror-model'
import type { NodeView } from 'prosemirror-view'
import { cleanHtml } from '@/utils/html'

/** Draws what can't be edited as its readers see it. */
export function foreignView({ attrs }: Content): NodeView {
  const dom = document.createElement('div')
  dom.className = 'editor__foreign'
  dom.contentEditable = 'false'
  void cleanHtml(attrs.source).then(html => (dom.innerHTML = html))
  return { dom, ignoreMutation: () => true }
}
