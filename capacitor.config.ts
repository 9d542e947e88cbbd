import type { CapacitorConfig } from '@capacitor/cli'

const { VITE_GATEWAY_ORIGIN = '', VITE_PUSH_KEY = '' } = process.env

// A gateway without HTTPS is one for trying things out: the app then runs at such an address itself.
const insecure = VITE_GATEWAY_ORIGIN.startsWith('http:')

// Unless told otherwise, the plugin lets its service log everything. Its types don't know that.
const push = { appKey: VITE_PUSH_KEY, channel: 'default', debugMode: false }

const config: CapacitorConfig = {
  appId: 'com.kovan.office',
  appName: '柯湾协同办公',
  webDir: '.cache/phone',
  server: insecure ? { androidScheme: 'http', cleartext: true } : undefined,
  // Two fingers enlarge a page only where the viewport lets them: a file's preview.
  zoomEnabled: true,
  plugins: {
    JPush: push,
    // The app has one look, whatever the phone's: dark signs on a light bar.
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
  },
}

export default config
