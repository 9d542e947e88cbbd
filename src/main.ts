import '@/platform/device/oldPhones'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import './styles/kit.css'
import './styles/base.css'
import App from './App.vue'
import { pages } from './pages'
import home from './pages/home/home.vue'
import login from './pages/login/login.vue'
import { exitApp, firstPageDrawn, initPlatform, startPages } from './platform'
import { numberDirective, numberNormalDirective } from './utils/numberDirective'
import { $hasPerm } from './utils/permissions'
import * as $utils from './utils/utils'

declare module 'vue' {
  interface ComponentCustomProperties {
    $hasPerm: typeof $hasPerm
    $utils: typeof $utils
    dateFilter: (date: string) => string
  }
}

// One of these is what a start shows, so they come with it. All other pages are loaded when they are opened.
const first = new Map([
  ['/pages/home/home', { default: home }],
  ['/pages/login/login', { default: login }],
])

// So is the list of their files, which names all that each of them needs: it would be a quarter of the start.
const otherPages = () => import('./pageFiles')

function mount() {
  startPages({
    pages,
    load: path => async () => first.get(path) ?? (await otherPages()).pageFile(path)!(),
    leaveApp: exitApp,
  })
  const app = createApp(App)
  app.config.globalProperties.$hasPerm = $hasPerm
  app.directive('number', numberDirective).directive('number-normal', numberNormalDirective)
  app.config.globalProperties.$utils = $utils
  app.config.globalProperties.dateFilter = date => date.replaceAll('-', '.')
  app.use(createPinia()).mount('#app')
}

// No `await` at this level: the bundler would then leave every page a file of its own.
void initPlatform().then(mount)
void firstPageDrawn.then(() => {
  document.getElementById('splash')?.remove()
  // Behind what the start asks for, and before the first tap: nearly every tap leads to a bill.
  setTimeout(() => void Promise.all([otherPages(), import('./frames/tasks')]).catch(console.warn), 300)
})
