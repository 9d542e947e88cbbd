import { accessSync, constants, existsSync } from 'node:fs'
import path from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { chromium } from 'playwright'
import { run, stop } from './machine.mjs'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']
const usualPlaces = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  `${process.env.PROGRAMFILES}\\Google\\Chrome\\Application\\chrome.exe`,
]

function onPath(program) {
  return (process.env.PATH ?? '')
    .split(path.delimiter)
    .map(folder => path.join(folder, program))
    .find(file => {
      try {
        accessSync(file, constants.X_OK)
        return true
      } catch {
        return false
      }
    })
}

/** The browser that the setting CHROMIUM names, else the machine's own, else the one that Playwright has fetched. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  return names.map(onPath).find(Boolean) ?? [...usualPlaces, chromium.executablePath()].find(file => existsSync(file))
}

const mayInstall = () => process.getuid?.() === 0 && !!onPath('apt-get')

/** While another program installs, each step waits so many seconds for it. */
const PATIENCE = 300

async function aptInstall(...packages) {
  console.log(`Installing ${packages.join(' and ')} …`)
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive', LC_ALL: 'C' }
  // The update knows no such option for its own lock.
  const end = Date.now() + PATIENCE * 1000
  while (/Could not get lock/.test((await run('apt-get', ['update'], { env })).output) && Date.now() < end)
    await setTimeout(1000)
  const options = ['-y', '--no-install-recommends', '-o', `DPkg::Lock::Timeout=${PATIENCE}`]
  const { code, output } = await run('apt-get', ['install', ...options, ...packages], { env })
  if (code) console.error(output)
}

async function showsChinese() {
  if (process.platform !== 'linux') return true
  const { code, output } = await run('fc-list', [':lang=zh-cn'])
  return !code && !!output.trim()
}

/** Chromium for the tests, installed where that is possible, with a font that has Chinese characters. */
export async function needChromium() {
  const { CHROMIUM } = process.env
  if (CHROMIUM && !existsSync(CHROMIUM)) stop(`The setting CHROMIUM names ${CHROMIUM}, but there is no such file.`)
  if (!findChromium() && mayInstall()) await aptInstall('chromium', 'fonts-noto-cjk')
  const found = findChromium()
  if (!found)
    stop(
      'The tests need Chromium or Chrome. Any of these gives one:\n' +
        '  sudo apt-get install chromium      (Debian)\n' +
        '  npx playwright install chromium    (any system)\n' +
        '  CHROMIUM=/path/to/chrome npm test  (one that you have)',
    )
  if (!(await showsChinese())) {
    if (mayInstall()) await aptInstall('fontconfig', 'fonts-noto-cjk')
    else console.warn('No font with Chinese characters is installed: what the browser draws will show boxes.')
  }
  return found
}
