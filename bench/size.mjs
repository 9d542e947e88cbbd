import { readFileSync } from 'node:fs'
import path from 'node:path'
import { gzipSync } from 'node:zlib'

/** All JavaScript that has to be there before the app starts. */
export default async function size({ built }) {
  const folder = await built('app')
  const html = readFileSync(path.join(folder, 'index.html'), 'utf8')
  const scripts = [...html.matchAll(/(?:src|href)="([^"]+\.js)"/g)].map(([, name]) =>
    readFileSync(path.join(folder, name)),
  )
  const bytes = scripts.reduce((sum, script) => sum + gzipSync(script).length, 0)
  return [{ what: 'The entry’s JavaScript, gzipped', value: bytes / 1000, unit: 'kB', under: 100 }]
}
