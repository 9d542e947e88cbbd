import { createServer } from 'vite'
import { root } from './root.mjs'

/** Runs the project's TypeScript in Node. Its cache is apart from that of the app while somebody works on it. */
export const vite = await createServer({
  root,
  cacheDir: 'node_modules/.vite/tools',
  appType: 'custom',
  logLevel: 'error',
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, watch: null, ws: false },
})
