import { closeDialog, closeToast, showDialog, showToast, type ToastOptions as Shown } from 'vant'
import { currentPage } from '../stack/pages'

export interface ToastOptions {
  kind?: 'none' | 'success' | 'error'
  /** Milliseconds. */
  duration?: number
  mask?: boolean
}

const kinds = { none: 'text', success: 'success', error: 'fail' } as const

/** There is one toast, which whoever comes next takes over: only the last one closes it. */
let shown = 0
let mask = 0

function show(options: Shown) {
  showToast({ ...options, duration: 0 })
  return ++shown
}
const close = (own: number) => void (own === shown && closeToast())

/** Resolves when the toast closes: many steps wait for that. */
export function toast(
  text: string,
  { kind = 'none', duration = 2000, mask: forbidClick = false }: ToastOptions = {},
): Promise<void> {
  return new Promise(resolve => {
    if (!text) return resolve()
    const own = show({ message: text, type: kinds[kind], forbidClick, wordBreak: 'break-word' })
    setTimeout(() => {
      close(own)
      resolve()
    }, duration)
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

/** True for the confirming button. The back button answers no, and so does another page that takes the place of this one. */
export function modal(options: ModalOptions): Promise<boolean> {
  const { title, content, showCancel = true, cancelText = '取消', confirmText = '确定' } = options
  const { cancelColor, confirmColor = 'var(--brand)' } = options
  const { closers = [], hooks } = currentPage() ?? {}
  answerOpenModal()
  return new Promise(resolve => {
    function answer(yes: boolean) {
      if (closers.includes(close)) closers.splice(closers.indexOf(close), 1)
      hooks?.hide.delete(close)
      answerOpenModal = () => {}
      resolve(yes)
    }
    function close() {
      closeDialog()
      answer(false)
    }
    closers.push(close)
    hooks?.hide.add(close)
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

export function showLoading(text = '加载中...', forbidClick = true) {
  mask = show({ type: 'loading', message: text, forbidClick })
}

/** For a step that ends its mask itself: what other calls answer meanwhile leaves it. */
export function holdLoading(text = '加载中...') {
  const own = show({ type: 'loading', message: text, forbidClick: true })
  return () => close(own)
}

/** May come at any time: a toast that is no loading mask stays. */
export const hideLoading = () => close(mask)
