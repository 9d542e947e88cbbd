import { inject } from 'vue'
import { pressBack } from '../stack/pages'
import { pageKey } from '../stack/usePage'
import { modal } from './modal'

/** The user has just said that they leave. */
let isSure = false

/** Goes back for whoever has been asked already. */
export function pressBackUnasked() {
  isSure = true
  pressBack()
  isSure = false
}

/** Whether the user gives up what they have entered and not saved. */
export async function mayLeave(): Promise<boolean> {
  if (isSure) return true
  const [title, content] = ['要离开吗？', '填写的内容还没有保存，离开后不会保留。']
  return !!(await modal({ title, content, cancelText: '继续填写', confirmText: '离开' }))
}

/** Stands behind what else answers the press: popups close first, and a page may have steps of its own. */
function askFirst(): boolean {
  if (isSure) return false
  void mayLeave().then(leaves => leaves && pressBackUnasked())
  return true
}

/** For a page on which something is filled in: whoever goes back from what they have `entered` and not `saved` is asked. */
export function useUnsaved() {
  const answers = inject(pageKey, undefined)?.hooks.backPress
  return {
    entered: () => void answers?.add(askFirst),
    saved: () => void answers?.delete(askFirst),
  }
}
