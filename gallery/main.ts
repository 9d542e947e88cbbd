import { createPinia } from 'pinia'
import { createApp } from 'vue'
import '@/styles/kit.css'
import '@/styles/base.css'
import { signIn } from '#gateway/client'
import { pageFile, pages } from '@/pages'
import { PageStack, settings, startPages, storage } from '@/platform'

const { token } = await signIn(settings.gatewayOrigin, 'zhoumin')
storage.set('ACCESS_TOKEN', token)

const gallery = { path: '/gallery', meta: { isTabBar: true }, window: { navigationBarTitleText: '控件' } }
startPages({
  pages: [gallery, ...pages],
  load: path => (path === gallery.path ? () => import('./Gallery.vue') : pageFile(path)),
})
createApp(PageStack).use(createPinia()).mount('#app')
