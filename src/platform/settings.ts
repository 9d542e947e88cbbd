import { version } from '../../package.json'

const env = import.meta.env
// In development the machine that serves the app runs the stand-in gateway too, also for a phone on the same network.
const gatewayOrigin =
  env.VITE_GATEWAY_ORIGIN || `http://${globalThis.location?.hostname || 'localhost'}:${env.VITE_GATEWAY_PORT || 8787}`

/** What is fixed when the app is built. */
export const settings = {
  gatewayOrigin,
  previewOrigin: env.VITE_PREVIEW_ORIGIN || gatewayOrigin,
  socketUrl: env.VITE_SOCKET_URL ?? gatewayOrigin,
  pushKey: env.VITE_PUSH_KEY ?? '',
  updateOrigins: (env.VITE_UPDATE_ORIGINS ?? '').split(',').filter(Boolean),
  appName: '柯湾协同办公',
  appVersion: version,
  appUpdateColor: 'f00',
  /** The update dialog's picture; none when empty. */
  appUpdateIcon: '',
}
