import { createPinia } from 'pinia'
import { closeDialog, closeToast } from 'vant'
import { createApp, nextTick, type App, type Component } from 'vue'
import { afterEach } from 'vitest'

let app: App | undefined

/** Draws a component as the app's root until the test ends. */
export function mount(component: Component, props?: Record<string, unknown>) {
  app?.unmount()
  const root = document.createElement('div')
  root.id = 'app'
  // The component kit keeps its dialog and its toast in the body for good.
  document.getElementById('app')?.remove()
  document.body.prepend(root)
  app = createApp(component, props).use(createPinia())
  app.mount(root)
  return root
}

/** Ends what was drawn. What it said last would fade only by and by, and be taken for the next one's word. */
export async function unmount() {
  app?.unmount()
  app = undefined
  closeDialog()
  closeToast()
  await nextTick()
  for (const said of document.querySelectorAll<HTMLElement>('.van-dialog, .van-toast')) said.style.display = 'none'
}

afterEach(unmount)
