import { closeToast, showDialog, showLoadingToast, showToast } from 'vant'

export interface ToastOptions {
  kind?: 'none' | 'success' | 'error'
  /** Milliseconds. */
  duration?: number
  mask?: boolean
}

const kinds = { none: 'text', success: 'success', error: 'fail' } as const

/** Resolves when the toast closes: many steps wait for that. */
export function toast(text: string, { kind = 'none', duration = 2000, mask = false }: ToastOptions = {}): Promise<void> {
  return new Promise(resolve => {
    if (!text) return resolve()
    // A later toast takes this one's place without closing it, so the time decides.
    setTimeout(resolve, duration)
    showToast({ message: text, type: kinds[kind], duration, forbidClick: mask, wordBreak: 'break-word' })
  })
}

export interface ModalOptions {
  title?: string
  content: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
}

export async function modal(options: ModalOptions): Promise<boolean> {
  const { title, content, showCancel = true, cancelText = '取消', confirmText = '确定' } = options
  const answer = await showDialog({
    title,
    message: content,
    showCancelButton: showCancel,
    cancelButtonText: cancelText,
    confirmButtonText: confirmText,
    confirmButtonColor: 'var(--brand)',
    closeOnPopstate: false,
  }).catch(() => 'cancel')
  return answer !== 'cancel'
}

let masked = false

export function showLoading(text = '加载中...') {
  masked = true
  showLoadingToast({ message: text, duration: 0, forbidClick: true })
}

/** May come at any time: a toast that is no loading mask stays. */
export function hideLoading() {
  if (masked) closeToast()
  masked = false
}
