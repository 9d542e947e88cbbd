// Makes the Android and iOS projects afresh from the app's build and the settings in phone/ and .env.phone.
import { copyFileSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { checkNode, install, run, stop } from './lib/machine.mjs'
import { root } from './lib/root.mjs'

checkNode()
await install()
const { chromium } = await import('playwright')
const { loadEnv } = await import('vite')
const { needChromium } = await import('./lib/chromium.mjs')

const at = (...names) => path.join(root, ...names)
const read = (...names) => readFileSync(at(...names), 'utf8')

const { version, dependencies } = JSON.parse(read('package.json'))
const versionCode = version.split('.').reduce((code, part) => code * 100 + parseInt(part), 0)
const settings = loadEnv('phone', root)
const { VITE_GATEWAY_ORIGIN: gateway = '', VITE_PUSH_KEY: pushKey } = settings
const env = { ...process.env, ...settings, VERSION_NAME: version, VERSION_CODE: String(versionCode) }

/** Says what it does, and the tool's own words only when it fails. */
async function npx(what, ...args) {
  console.log(what)
  const { code, output } = await run('npx', args, { env, shell: process.platform === 'win32' })
  // The settings' tool goes on after an error and only mentions it.
  if (code || /Skipping|Unsupported/.test(output)) stop(`${output}\nFailed: npx ${args.join(' ')}`)
}

function insert(file, before, text) {
  const old = read(file)
  const place = old.lastIndexOf(before)
  if (place < 0) stop(`${file} has no "${before}" any more: scripts/phone.mjs must find another place for its lines.`)
  writeFileSync(at(file), old.slice(0, place) + text + old.slice(place))
}

function checkPlugins() {
  const generated = [read('android/capacitor.settings.gradle'), read('ios/App/CapApp-SPM/Package.swift')]
  const plugins = Object.keys(dependencies).filter(
    name => JSON.parse(read('node_modules', name, 'package.json')).capacitor,
  )
  const missing = plugins.filter(name => !generated.every(text => text.includes(`node_modules/${name}`)))
  if (missing.length) stop(`These plugins are not in both projects: ${missing.join(', ')}`)
  return plugins.length
}

function addPushCode() {
  const sources = 'android/app/src/main/java/com/kovan/office'
  copyFileSync(at('phone/android/NotificationReceiver.java'), at(sources, 'NotificationReceiver.java'))
  const [sdk] = read('node_modules/capacitor-plugin-jpush/android/build.gradle').match(/cn\.jiguang\.sdk:jpush:[\d.]+/)
  insert(
    'android/app/build.gradle',
    "    implementation project(':capacitor-android')",
    `    implementation '${sdk}'\n`,
  )
  insert('ios/App/App/AppDelegate.swift', '}', read('phone/ios/AppDelegate.swift'))
  insert('ios/App/App/SceneDelegate.swift', '\n        window = UIWindow', read('phone/ios/SceneDelegate.swift'))
}

/** The iPhone's shell takes calls from every frame of its web view, also from other sites' pages. */
function guardPhone() {
  const file = 'ios/App/App/SceneDelegate.swift'
  const old = read(file)
  const changed = old.replace('= CAPBridgeViewController()', '= MainFrameBridgeViewController()')
  if (changed === old) stop(`${file} makes no CAPBridgeViewController any more: scripts/phone.mjs must find its place.`)
  writeFileSync(at(file), `import WebKit\n${changed}${read('phone/ios/MainFrameBridge.swift')}`)
}

/** The plugins use interfaces of the iPhone that an app may use only when it tells Apple why. */
function addPrivacyManifest() {
  const name = 'PrivacyInfo.xcprivacy'
  copyFileSync(at('phone/ios', name), at('ios/App/App', name))
  // Only what the project lists gets into the package: it is listed wherever config.xml is, each time under its own id.
  const file = 'ios/App/App.xcodeproj/project.pbxproj'
  const old = read(file)
  const changed = old.replace(
    /.*config\.xml.*\n/g,
    line => line + line.replaceAll('config.xml', name).replace(/\b2FAD(?=\w{20}\b)/g, '2FAE'),
  )
  if (changed === old)
    stop(`${file} lists no config.xml any more: scripts/phone.mjs must find another place for ${name}.`)
  writeFileSync(at(file), changed)
}

/** As capacitor.config.ts does for Android. */
function allowHttp() {
  const insecure =
    '\t<key>NSAppTransportSecurity</key>\n\t<dict>\n\t\t<key>NSAllowsArbitraryLoads</key>\n\t\t<true/>\n\t</dict>\n'
  if (gateway.startsWith('http:')) insert('ios/App/App/Info.plist', '</dict>\n</plist>', insecure)
}

/** The settings' tool would want Java for this. */
function setAndroidVersion() {
  const file = at('android/app/build.gradle')
  const build = readFileSync(file, 'utf8')
  const changed = build
    .replace(/versionCode \d+/, `versionCode ${versionCode}`)
    .replace(/versionName "[^"]*"/, `versionName "${version}"`)
  if (changed === build)
    stop('android/app/build.gradle names no version any more: scripts/phone.mjs must find its place.')
  writeFileSync(file, changed)
}

/** The QR scanner's least Android is newer than the template's. */
function raiseLeastAndroid() {
  const file = at('android/variables.gradle')
  writeFileSync(file, readFileSync(file, 'utf8').replace(/minSdkVersion = \d+/, 'minSdkVersion = 26'))
}

/** Draws the icon and the start picture over the template's, each in its own size. */
async function drawPictures() {
  const pictures = ['android/app/src/main/res', 'ios/App/App/Assets.xcassets'].flatMap(folder =>
    readdirSync(at(folder), { recursive: true })
      .filter(name => name.endsWith('.png'))
      .map(name => path.join(folder, name)),
  )
  const browser = await chromium.launch({ executablePath: await needChromium() })
  const page = await browser.newPage()
  for (const picture of pictures) {
    const header = readFileSync(at(picture))
    const size = { width: header.readUInt32BE(16), height: header.readUInt32BE(20) }
    const source = readFileSync(at('phone/assets', picture.includes('splash') ? 'splash.png' : 'icon.png'), 'base64')
    const rounded = picture.includes('_round') ? '50%' : picture.endsWith('ic_launcher.png') ? '22%' : '0'
    await page.setViewportSize(size)
    await page.setContent(
      `<body style="margin: 0"><img src="data:image/png;base64,${source}"
        style="display: block; width: 100vw; height: 100vh; object-fit: cover; border-radius: ${rounded}">`,
    )
    await page.screenshot({ path: at(picture), omitBackground: rounded !== '0' })
  }
  await browser.close()
  return pictures.length
}

console.log(`Phone packages of version ${version} (${versionCode})
  gateway    ${gateway || 'none'}
  push key   ${pushKey ? 'set' : 'none: no notifications will arrive (VITE_PUSH_KEY)'}`)

await npx('Building the app …', 'vite', 'build', '--mode', 'phone', '--outDir', '.cache/phone', '--emptyOutDir')
for (const project of ['android', 'ios']) rmSync(at(project), { recursive: true, force: true })
// Capacitor's command line wants a newer Node than the rest of the project.
const newerNode = parseInt(process.versions.node) < 22 ? ['--yes', '-p', 'node@24'] : []
await npx('Making both projects …', ...newerNode, '-c', 'cap add android && cap add ios')
const plugins = checkPlugins()
await npx('Applying phone/settings.yaml …', 'trapeze', 'run', 'phone/settings.yaml', '-y')
addPushCode()
guardPhone()
addPrivacyManifest()
allowHttp()
raiseLeastAndroid()
setAndroidVersion()
const pictures = await drawPictures()

console.log(`Made android/ and ios/ with ${plugins} plugins and ${pictures} pictures.
Open them in Android Studio and Xcode to sign and build. They are made afresh each time: change phone/, not them.`)

// No real address has the name "example".
if (!URL.canParse(gateway) || /\bexample\b/.test(gateway))
  console.warn(`
  !!!  These packages talk to nobody: ${gateway ? `${gateway} is no real address` : 'they know no gateway'}.
  !!!  Put the company's gateway into .env.phone.local: VITE_GATEWAY_ORIGIN=https://…
`)
