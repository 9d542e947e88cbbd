import { h } from 'vue'
import type { Span } from './legalText'

/** A paragraph's text with its bold words and links. */
const LegalSpans = ({ spans }: { spans: Span[] }) =>
  h(
    'span',
    spans.map(({ text, bold, link }) => (link ? h('a', { href: link }, text) : bold ? h('strong', text) : text)),
  )
LegalSpans.props = ['spans']
export default LegalSpans
