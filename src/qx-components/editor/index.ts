import { defineAsyncComponent } from 'vue'

/** The editor and its library come when a form needs them. */
export const springEditor = defineAsyncComponent(() => import('./SpringEditor.vue'))
