import { inject } from 'vue'
import { stopAwaiting } from '../stack/awaited'
import { pageBelow, pressBack } from '../stack/pages'
import { pageKey } from '../stack/usePage'
import { modal } from './modal'

/** The user has just said that they leave. */
let isSure = false
let question: Promise<void> | undefined

/** While the user is asked whether to leave: ends with their answer. What they have waited for follows only then. */
export const askedToLeave = () => question

/** Goes back for whoever has been asked already. */
export function pressBackUnasked() {
  isSure = true
  pressBack()
  isSure = false
}

async function ask() {
  stopAwaiting()
  const leaves = await modal({
    title: '要离开吗？',
    content: '填写的内容还没有保存，离开后不会保留。',
    cancelText: '继续填写',
    confirmText: '离开',
  })
  question = undefined
  if (leaves) pressBackUnasked()
}

/** For whatever a press would close with what was entered in it. True: not yet, the user is being asked. */
export function asksToLeave(): boolean {
  if (!isSure) question = ask()
  return !isSure
}

/** For a page on which something is filled in: whoever goes back from what they have `entered` and not `saved` is asked. */
export function useUnsaved() {
  const page = inject(pageKey, undefined)
  // The question stands behind what else answers the press: popups close first, and a page may have steps of its own.
  const answers = page?.hooks.backPress
  return {
    entered: () => void answers?.add(asksToLeave),
    saved: () => void answers?.delete(asksToLeave),
    /** The page below takes what has been entered here, and has yet to save it. */
    handedOver() {
      if (answers?.delete(asksToLeave)) pageBelow(page!)?.hooks.backPress.add(asksToLeave)
    },
  }
}
