import '@/platform/device/oldPhones'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import 'vant/lib/index.css'
import './styles/base.css'
import App from './App.vue'
import { pageFile, pages } from './pages'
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

await initPlatform()
startPages({
  pages,
  load: path => (first.has(path) ? async () => first.get(path)! : pageFile(path)),
  leaveApp: exitApp,
})

const app = createApp(App)
app.config.globalProperties.$hasPerm = $hasPerm
app.directive('number', numberDirective).directive('number-normal', numberNormalDirective)
app.config.globalProperties.$utils = $utils
app.config.globalProperties.dateFilter = date => date.replaceAll('-', '.')
app.use(createPinia()).mount('#app')
void firstPageDrawn.then(() => document.getElementById('splash')?.remove())
