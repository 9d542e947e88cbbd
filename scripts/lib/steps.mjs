import { readFileSync } from 'node:fs'
import path from 'node:path'
import { run } from './machine.mjs'
import { root } from './root.mjs'

/** A step that hangs ends all the same. Two cores need 25 minutes for the tests. */
const timeout = 120 * 60_000

/** The program that a package brings along, run by this very Node: works without a shell. */
function tool(name) {
  const folder = path.join(root, 'node_modules', name)
  const { bin } = JSON.parse(readFileSync(path.join(folder, 'package.json'), 'utf8'))
  return path.join(folder, typeof bin === 'string' ? bin : bin[name])
}

/** Does one step and tells how long it took. Answers whether it went well. */
export async function step(title, [program, ...args], options = {}) {
  const started = performance.now()
  const script = program.endsWith('.mjs') ? path.join(root, program) : tool(program)
  // Colours are for people.
  const env = { ...process.env, [process.stdout.isTTY ? 'FORCE_COLOR' : 'NO_COLOR']: '1' }
  const { code, signal, output } = await run(process.execPath, [script, ...args], { env, timeout, ...options })
  const seconds = ((performance.now() - started) / 1000).toFixed(1)
  console.log(`${code ? '✗' : '✓'} ${title.padEnd(8)} ${seconds.padStart(6)} s`)
  if (!code) return true
  if (output) console.error(`\n${output.trimEnd()}\n`)
  if (signal) console.error(`${title} was ended after ${seconds} s.`)
  return false
}

/** Steps that don't need each other, side by side; all of them end, so that one run shows every fault. */
export async function together(steps) {
  const results = await Promise.all(Object.entries(steps).map(([title, command]) => step(title, command)))
  return results.every(Boolean)
}
