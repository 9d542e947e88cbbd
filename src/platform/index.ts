export { ask } from './dialogs/ask'
export { awaited, staying } from './stack/awaited'
export { bus, onBus } from './stack/bus'
export { Channel } from './stack/channel'
export { closesOnBack } from './stack/closesOnBack'
export * from './device/credentials'
export * from './dialogs/lockPage'
export * from './dialogs/modal'
export * from './dialogs/toast'
export { askedToLeave, asksToLeave, useUnsaved } from './dialogs/unsaved'
export * from './files/files'
export * from './network/http'
export { readJson } from './network/json'
export { default as NavBar } from './stack/NavBar.vue'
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
} from './stack/pages'
export type { Messages, RouteEntry } from './stack/openedPage'
export { default as PageBar } from './stack/PageBar.vue'
export { default as PageStack } from './stack/PageStack.vue'
export { actedNow, ignoreSecondTap } from './stack/secondTap'
export * from './device/phone'
export * from './device/push'
export * from './settings'
export { default as Sheet } from './dialogs/Sheet.vue'
export * from './network/socket'
export * from './device/storage'
export * from './device/system'
export * from './update/update'
export { decode, type Query } from './stack/url'
export {
  onBackPress,
  onPageHide,
  onPageLoad,
  onPageReady,
  onPageScroll,
  onPageShow,
  onPageUnload,
  onReachBottom,
  usePage,
} from './stack/usePage'
