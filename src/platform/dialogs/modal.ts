import { closeDialog, showDialog } from 'vant'
import { barrier, currentPage } from '../stack/pages'
import { ignoreSecondTap } from '../stack/secondTap'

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
  const { layers = [], hooks } = currentPage() ?? {}
  if (barrier.value || open?.stays) return Promise.resolve(undefined)
  dismissModal()
  return new Promise(resolve => {
    const layer = { close: () => void (stays || dismiss()) }
    function answer(yes?: boolean) {
      if (layers.includes(layer)) layers.splice(layers.indexOf(layer), 1)
      hooks?.hide.delete(dismiss)
      if (open?.dismiss === dismiss) open = undefined
      ignoreSecondTap()
      resolve(yes)
    }
    function dismiss() {
      closeDialog()
      answer()
    }
    layers.push(layer)
    hooks?.hide.add(dismiss)
    open = { stays, dismiss }
    // Nor does the tap that has led to the question answer it, or one that was meant for what lies beneath.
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
