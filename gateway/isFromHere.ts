import type { IncomingMessage } from 'node:http'
import { networkInterfaces } from 'node:os'

function isOwn(name = '') {
  const addresses = Object.values(networkInterfaces()).flatMap(list => list?.map(one => one.address) ?? [])
  return ['localhost', ...addresses].includes(name.replace(/^::ffff:|[[\]]/g, ''))
}

const hostOf = (url: string) => (URL.canParse(url) ? new URL(url).hostname : '')

/** Asked on this machine, by its own name, and not by a foreign site that is open in a browser here. */
export function isFromHere({ socket, headers }: IncomingMessage) {
  const isOwnSite = headers.origin ? isOwn(hostOf(headers.origin)) : headers['sec-fetch-site'] !== 'cross-site'
  return isOwn(socket.remoteAddress) && isOwn(hostOf(`http://${headers.host}`)) && isOwnSite
}
