// Runs on any Node, so that too old a one hears what is wrong instead of a syntax error.
import { spawn } from 'node:child_process'
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { root } from './root.mjs'

export function stop(message) {
  console.error(`\n${message}\n`)
  process.exit(1)
}

export function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if ((major === 20 && minor >= 19) || (major === 22 && minor >= 12) || major > 22) return
  stop(
    `Node ${process.versions.node} is too old for this project: install Node 22 LTS or later (20.19 is the oldest that works).`,
  )
}

const read = file => {
  try {
    return JSON.parse(readFileSync(path.join(root, file), 'utf8')).packages
  } catch {
    return {}
  }
}

/** npm keeps a list of what it has installed: it must hold every package of the lock file in the same version. */
function installed() {
  const there = read('node_modules/.package-lock.json')
  return Object.entries(read('package-lock.json')).every(
    ([name, { version, optional }]) => !name || optional || (there[name] && there[name].version === version),
  )
}

export async function install() {
  if (installed()) return
  console.log('Installing the packages …')
  const npm = process.env.npm_execpath
  const { code, output } = npm
    ? await run(process.execPath, [npm, 'ci'])
    : await run('npm', ['ci'], { shell: process.platform === 'win32' })
  if (!code) return
  console.error(output)
  stop(
    /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ETIMEDOUT|ENETUNREACH/.test(output)
      ? 'The package registry can’t be reached: check the network (or npm’s proxy setting) and try again.'
      : 'The packages could not be installed: npm’s own words are above.',
  )
}

/** Runs a program to its end and answers its exit code and what it printed. */
export function run(program, args, options = {}) {
  return new Promise(resolve => {
    const child = spawn(program, args, { cwd: root, stdio: ['ignore', 'pipe', 'pipe'], ...options })
    let output = ''
    for (const stream of [child.stdout, child.stderr])
      if (stream) stream.setEncoding('utf8').on('data', text => (output += text))
    child.on('error', error => resolve({ code: 1, output: `${output}${error.message}` }))
    child.on('close', (code, signal) => resolve({ code: code === null ? 1 : code, signal, output }))
  })
}
