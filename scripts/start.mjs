// A fresh clone to a running app: installs what is missing, then starts the gateway and the app.
import { checkNode, install } from './lib/machine.mjs'

checkNode()
await install()
await import('./dev.mjs')
