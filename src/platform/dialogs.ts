import { closeDialog, closeToast, showDialog, showLoadingToast, showToast } from 'vant'
import { currentPage } from './pages'

export interface ToastOptions {
  kind?: 'none' | 'success' | 'error'
  /** Milliseconds. */
  duration?: number
  mask?: boolean
}

const kinds = { none: 'text', success: 'success', error: 'fail' } as const

/** Resolves when the toast closes: many steps wait for that. */
export function toast(
  text: string,
  { kind = 'none', duration = 2000, mask = false }: ToastOptions = {},
): Promise<void> {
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
  cancelColor?: string
  confirmColor?: string
}

/** There is one dialog: who asks next takes it over. */
let answerOpenModal = () => {}

/** True for the confirming button. The back button answers no, and so does the end of the page that asks. */
export function modal(options: ModalOptions): Promise<boolean> {
  const { title, content, showCancel = true, cancelText = '取消', confirmText = '确定' } = options
  const { cancelColor, confirmColor = 'var(--brand)' } = options
  const { closers = [], hooks } = currentPage() ?? {}
  answerOpenModal()
  return new Promise(resolve => {
    function answer(yes: boolean) {
      if (closers.includes(close)) closers.splice(closers.indexOf(close), 1)
      hooks?.unload.delete(close)
      answerOpenModal = () => {}
      resolve(yes)
    }
    function close() {
      closeDialog()
      answer(false)
    }
    closers.push(close)
    hooks?.unload.add(close)
    answerOpenModal = () => answer(false)
    showDialog({
      title,
      message: content,
      showCancelButton: showCancel,
      cancelButtonText: cancelText,
      confirmButtonText: confirmText,
      cancelButtonColor: cancelColor,
      confirmButtonColor: confirmColor,
      closeOnPopstate: false,
    }).then(
      () => answer(true),
      () => answer(false),
    )
  })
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
