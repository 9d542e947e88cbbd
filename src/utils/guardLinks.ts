import { openOutside } from '@/platform'

/** For the taps on rich text: a link opens outside the app, and not at all where its text is being written. */
export function guardLinks(event: MouseEvent) {
  const link = (event.target as Element).closest('a')
  if (!link) return
  event.preventDefault()
  if (link.href && !link.isContentEditable) openOutside(link.href).catch(console.warn)
}
