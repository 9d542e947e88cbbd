export { ask } from './ask'
export { bus, onBus } from './bus'
export { Channel } from './channel'
export { closesOnBack } from './closesOnBack'
export * from './credentials'
export * from './dialogs'
export * from './files'
export * from './http'
export { default as NavBar } from './NavBar.vue'
export {
  currentRoute,
  firstPageDrawn,
  goBack,
  knowsPage,
  openPage,
  pressBack,
  redirectPage,
  relaunch,
  showAgain,
  startPages,
  switchTab,
  type PageLoader,
  type PageTable,
} from './pages'
export type { Messages, RouteEntry } from './openedPage'
export { default as PageStack } from './PageStack.vue'
export * from './phone'
export * from './push'
export * from './settings'
export { default as Sheet } from './Sheet.vue'
export * from './socket'
export * from './storage'
export * from './system'
export * from './update'
export { decode, type Query } from './url'
export {
  onBackPress,
  onPageHide,
  onPageLoad,
  onPageReady,
  onPageScroll,
  onPageShow,
  onPageUnload,
  onPullDown,
  onReachBottom,
  usePage,
} from './usePage'
