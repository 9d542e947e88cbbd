/** HTML that can't run, frame or ask for anything: the only kind that gets onto a page. */
export async function cleanHtml(html?: string | null): Promise<string> {
  if (!html) return ''
  const { default: purify } = await import('dompurify')
  return purify.sanitize(html, { USE_PROFILES: { html: true }, FORBID_TAGS: ['style', 'form'] })
}
