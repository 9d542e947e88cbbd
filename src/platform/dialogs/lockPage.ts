import { ref, toValue, type MaybeRefOrGetter } from 'vue'
import { stepsOnTop, type Layer } from '../stack/openedPage'
import { currentPage, isOpen, pageBelow, stack } from '../stack/pages'
import { actedNow } from '../stack/secondTap'
import { dismissModal, modal } from './modal'
import { askedToLeave, pressBackUnasked } from './unsaved'

export interface Waiting {
  /** What is under way, told after so many milliseconds. Without it the page just takes no taps. */
  text?: MaybeRefOrGetter<string>
  after?: number
  /** The server is told something: whoever goes back is asked first. */
  writes?: boolean
  /** The user waits no longer, and the page is still there. */
  onGivenUp?: () => void
}

/** Somebody is being asked whether to leave. */
let isAsking = false

/**
 * The page that the user is on takes no taps and no typing until the answered function is called, whatever messages come
 * and go. That answers whether anybody still waits: nobody does who has left the page.
 */
export function lockPage({ text = '', after = 0, writes = false, onGivenUp }: Waiting = {}): () => boolean {
  const page = currentPage()
  if (!page) return () => true
  const { layers, hooks } = page
  const isWithinWriting = stepsOnTop(page).some(step => step.writes)
  const isSlow = ref(!after)
  const timer = setTimeout(() => (isSlow.value = true), after)
  let isAwaited = true

  function unlock() {
    clearTimeout(timer)
    if (layers.includes(layer)) layers.splice(layers.indexOf(layer), 1)
    hooks.hide.delete(turnedAway)
  }

  function giveUp() {
    unlock()
    isAwaited = false
    // Whoever goes back is about to close the page.
    void Promise.resolve().then(() => isOpen(page!) && onGivenUp?.())
  }

  /** Whoever turns to another tab has left, too. What is written there goes on by itself. */
  function turnedAway() {
    if (!stack.includes(page!) && !layer.step.writes) giveUp()
  }

  async function ask() {
    isAsking = true
    const leaves = await modal({
      title: '尚未完成，要离开吗？',
      content: '现在离开，后面的步骤不再进行；已经发出的内容可能已经生效。',
      cancelText: '继续等待',
      confirmText: '离开',
    })
    isAsking = false
    if (!leaves) return
    for (const step of stepsOnTop(page!)) step.giveUp()
    // Whoever leaves a step on the last page doesn't mean the app.
    if (layers.length || pageBelow(page!)) pressBackUnasked()
  }

  function close() {
    if (writes) return void ask()
    // Whoever is then asked whether to leave may stay, and still waits for it.
    if (!isWithinWriting) queueMicrotask(() => void (askedToLeave() || giveUp()))
    return false
  }

  const layer = {
    close,
    step: { text: () => (isSlow.value ? toValue(text) : ''), writes: writes || isWithinWriting, giveUp },
  } satisfies Layer
  layers.push(layer)
  hooks.hide.add(turnedAway)
  // What has the focus could still be typed into.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()

  return () => {
    unlock()
    if (isAsking && !layers.some(layer => layer.step?.writes)) dismissModal()
    // Whoever was told what is under way has waited for what comes now.
    if (text) actedNow()
    return isAwaited && isOpen(page)
  }
}
