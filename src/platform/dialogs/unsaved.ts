import { inject } from 'vue'
import { pressBack } from '../stack/pages'
import { pageKey } from '../stack/usePage'
import { dismissModal, modal } from './modal'

/** The user has just said that they leave. */
let isSure = false
let isAsking = false

/** What the page waits for goes on until the user has answered. */
export const isAskedToLeave = () => isAsking

/** Goes back for whoever has been asked already. */
export function pressBackUnasked() {
  isSure = true
  pressBack()
  isSure = false
}

async function ask() {
  isAsking = true
  const leaves = await modal({
    title: '要离开吗？',
    content: '填写的内容还没有保存，离开后不会保留。',
    cancelText: '继续填写',
    confirmText: '离开',
  })
  isAsking = false
  if (leaves) pressBackUnasked()
}

/** For whatever a press would close with what was entered in it. True: not yet, the user is being asked. */
export function asksToLeave(): boolean {
  if (!isSure) void ask()
  return !isSure
}

/** For a page on which something is filled in: whoever goes back from what they have `entered` and not `saved` is asked. */
export function useUnsaved() {
  // Stands behind what else answers the press: popups close first, and a page may have steps of its own.
  const answers = inject(pageKey, undefined)?.hooks.backPress
  return {
    entered: () => void answers?.add(asksToLeave),
    saved() {
      if (answers?.delete(asksToLeave) && isAsking) dismissModal()
    },
  }
}
