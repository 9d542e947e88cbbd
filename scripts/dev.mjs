// The app with the stand-in gateway; both take up every change at once.
import path from 'node:path'
import { createServer } from 'vite'
import { stop } from './lib/machine.mjs'
import { root } from './lib/root.mjs'

const port = Number(process.env.PORT ?? 5173)
const gatewayPort = Number(process.env.GATEWAY_PORT ?? 8787)
// Set before Vite is created, so that its configuration can already read it.
process.env.VITE_GATEWAY_PORT = String(gatewayPort)

/**
 * Without `strictPort` Vite would quietly take the next free port, and the advice below would
 * never show.
 */
const vite = await createServer({ root, server: { port, strictPort: true } })

const loadGateway = () => vite.ssrLoadModule('/gateway/server.ts')

// Whoever starts it a second time needs both ports anew.
const taken = number =>
  stop(
    `Port ${number} is taken. Is the app already running in another window? End it, or choose other ports: PORT=${port + 1} GATEWAY_PORT=${gatewayPort + 1} npm start`,
  )

let gateway = await (await loadGateway()).startGateway({ port: gatewayPort }).catch(error => {
  if (error.code === 'EADDRINUSE') taken(gatewayPort)
  throw error
})
await vite.listen().catch(error => {
  // Here the error is known by its text, where the gateway's has a code.
  if (/already in use/.test(error.message)) taken(port)
  throw error
})

let restart
vite.watcher.on('all', (event, file) => {
  // A path that starts with `..` lies outside the gateway's folder.
  if (path.relative(path.join(root, 'gateway'), file).startsWith('..') || /\.test\.ts$/.test(file)) return
  // Changes that follow each other within 200 ms lead to one restart, after the last.
  clearTimeout(restart)
  restart = setTimeout(async () => {
    try {
      // Loaded before the old gateway closes: if the changed code fails to load, the old one goes
      // on running.
      const { startGateway } = await loadGateway()
      const signedIn = gateway.world('').tokens
      await gateway.close()
      gateway = await startGateway({ port: gatewayPort })
      // The new gateway knows no tokens; with the old ones put back, whoever was signed in stays
      // so.
      for (const [token, name] of signedIn) gateway.world('').tokens.set(token, name)
      console.log('The gateway has started again, with fresh data.')
    } catch (error) {
      console.error(error)
    }
  }, 200)
})

const { samplePassword, samplePeople } = await vite.ssrLoadModule('/gateway/people.ts')
/**
 * Undefined when Vite listens on this machine only; the line for the phone is then left out.
 */
const [phone] = vite.resolvedUrls.network
console.log(`
  The app        ${vite.resolvedUrls.local[0]}${phone ? `\n  On a phone     ${phone}  (in the same network)` : ''}

  Sign in as     ${samplePeople.map(([username, name, what]) => `${username.padEnd(14)} ${name}，${what}`).join('\n                 ')}
  with password  ${samplePassword}

  Ctrl+C ends it.
`)
