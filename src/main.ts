import { createPinia } from 'pinia'
import { createApp } from 'vue'
import 'vant/lib/index.css'
import './styles/base.css'
import App from './App.vue'
import { pageFile, pages } from './pages'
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

await initPlatform()
startPages({ pages, load: pageFile, leaveApp: exitApp })

const app = createApp(App)
app.config.globalProperties.$hasPerm = $hasPerm
app.directive('number', numberDirective).directive('number-normal', numberNormalDirective)
app.config.globalProperties.$utils = $utils
app.config.globalProperties.dateFilter = date => date.replaceAll('-', '.')
app.use(createPinia()).mount('#app')
void firstPageDrawn.then(() => document.getElementById('splash')?.remove())
