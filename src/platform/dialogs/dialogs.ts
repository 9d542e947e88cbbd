import { closeDialog, closeToast, showDialog, showToast, type ToastOptions as Shown } from 'vant'
import { barrier, currentPage } from '../stack/pages'
import { ignoreSecondTap } from '../stack/secondTap'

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
let held = 0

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
  /** Neither the back button nor another dialog takes it away. */
  stays?: boolean
}

/** There is one dialog: who asks next takes it over. */
let open: { stays: boolean; dismiss: () => void } | undefined

export const dismissModal = () => open?.dismiss()

/**
 * True for the confirming button, false for the other one. Undefined when the user has not answered: the back button,
 * another page or another dialog has taken it away. Where "no" is an act, test for `false`.
 */
export function modal(options: ModalOptions): Promise<boolean | undefined> {
  const { title, content, showCancel = true, cancelText = '取消', confirmText = '确定' } = options
  const { cancelColor, confirmColor = 'var(--brand)', stays = false } = options
  const { closers = [], hooks } = currentPage() ?? {}
  if (barrier.value || open?.stays) return Promise.resolve(undefined)
  dismissModal()
  close(held)
  return new Promise(resolve => {
    const onBack = () => void (stays || dismiss())
    function answer(yes?: boolean) {
      if (closers.includes(onBack)) closers.splice(closers.indexOf(onBack), 1)
      hooks?.hide.delete(dismiss)
      if (open?.dismiss === dismiss) open = undefined
      ignoreSecondTap()
      resolve(yes)
    }
    function dismiss() {
      closeDialog()
      answer()
    }
    closers.push(onBack)
    hooks?.hide.add(dismiss)
    open = { stays, dismiss }
    // Nor does the tap that has led to the question answer it.
    ignoreSecondTap()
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

/** For a step that ends its mask itself: what other calls answer meanwhile leaves it. It gives way to a dialog. */
export function holdLoading(text = '加载中...') {
  if (open) return () => {}
  const own = (held = show({ type: 'loading', message: text, forbidClick: true }))
  return () => close(own)
}

/** May come at any time: a toast that is no loading mask stays. */
export const hideLoading = () => close(mask)
