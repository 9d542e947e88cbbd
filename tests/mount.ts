import { createPinia } from 'pinia'
import { createApp, type App, type Component } from 'vue'
import { afterEach } from 'vitest'

let app: App | undefined

/** Draws a component as the app's root until the test ends. */
export function mount(component: Component, props?: Record<string, unknown>) {
  app?.unmount()
  const root = document.createElement('div')
  root.id = 'app'
  document.body.replaceChildren(root)
  app = createApp(component, props).use(createPinia())
  app.mount(root)
  return root
}

afterEach(() => {
  app?.unmount()
  app = undefined
})
