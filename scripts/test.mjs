// Everything that must hold before a change goes in; on a fresh clone it installs what it needs first.
import { existsSync, readFileSync, rmSync } from 'node:fs'
import path from 'node:path'
import { checkNode, install } from './lib/machine.mjs'
import { root } from './lib/root.mjs'
import { step, together } from './lib/steps.mjs'

checkNode()
await install()
const { needChromium } = await import('./lib/chromium.mjs')
process.env.CHROMIUM = await needChromium()

const report = path.join(root, '.cache/tests.json')
rmSync(report, { force: true })

const checked = await together({
  Types: ['vue-tsc', '--noEmit'],
  Lint: ['eslint', '.'],
  Format: ['prettier', '--check', '.'],
  Build: ['vite', 'build'],
})

const reporters = ['default', 'json', './scripts/lib/repeated.ts'].map(name => `--reporter=${name}`)
const tested =
  checked && (await step('Tests', ['vitest', 'run', ...reporters, `--outputFile.json=${report}`], { stdio: 'inherit' }))
// Takes long and changes rarely: only where nobody waits for it.
const packed = tested && (!process.env.CI || (await step('Phone', ['scripts/phone.mjs'])))

if (existsSync(report)) console.log(`\n${summary()}`)
process.exitCode = packed ? 0 : 1

function summary() {
  const { numPassedTests, numFailedTests, numPendingTests } = JSON.parse(readFileSync(report, 'utf8'))
  // A file that can't be loaded, or an error outside all tests, fails the run without failing a test.
  const failed = Math.max(numFailedTests, tested ? 0 : 1)
  return `${numPassedTests} passed, ${failed} failed${numPendingTests ? `, ${numPendingTests} skipped` : ''}`
}
