import { closeToast, showToast } from 'vant'
import { lockPage } from './lockPage'

export interface ToastOptions {
  kind?: 'none' | 'success' | 'error'
  /** Milliseconds. */
  duration?: number
  /** The page takes no taps meanwhile, and what would follow doesn't when the user leaves it. */
  mask?: boolean
}

const kinds = { none: 'text', success: 'success', error: 'fail' } as const

/** There is one toast, which whoever comes next takes over: only the last one closes it. */
let shown = 0

/** Resolves when the toast closes: many steps wait for that. */
export function toast(
  text: string,
  { kind = 'none', duration = 2000, mask = false }: ToastOptions = {},
): Promise<void> {
  return new Promise(resolve => {
    if (!text) return resolve()
    const end = mask ? lockPage({ onGivenUp: resolve }) : () => true
    const own = ++shown
    showToast({ message: text, type: kinds[kind], wordBreak: 'break-word', duration: 0 })
    setTimeout(() => {
      if (own === shown) closeToast()
      if (end()) resolve()
    }, duration)
  })
}
