import { onPageHide, onPageShow } from '@/platform'

function allowZoom(allowed: boolean) {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]')
  if (!viewport) return
  viewport.content = viewport.content.replace(/maximum-scale=\d/, `maximum-scale=${allowed ? 5 : 1}`)
  // Chromium minds the change at its next layout only.
  const nudge = document.body.appendChild(document.createElement('p'))
  nudge.getBoundingClientRect()
  nudge.remove()
}

/** Lets two fingers enlarge the page while it is shown, once it has had a second to settle. */
export function useZoom() {
  let timer: ReturnType<typeof setTimeout>
  onPageShow(() => (timer = setTimeout(allowZoom, 1000, true)))
  onPageHide(() => {
    clearTimeout(timer)
    allowZoom(false)
  })
}
