/*
 * Collects the names that the sources import from `vant`, looks up the style sheets each one needs
 * in the installed package, and expects `kit.css` to import them all. Sheets listed there without
 * need are not reported.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, test } from 'vitest'

const read = (file: string) => readFileSync(file, 'utf8')
/**
 * Returns the first capture group of each match, so a pattern needs one.
 */
const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found!)

/** `showToast` and `ImagePreview` are of "toast" and "image-preview". */
const folderOf = (name: string) =>
  name
    .replace(/^(show|close)| as .*/g, '')
    .replace(/\B[A-Z]/g, '-$&')
    .toLowerCase()

function sheetsOf(component: string) {
  const folder = `vant/es/${folderOf(component)}/style`
  // Paths are relative to the component's style folder: `../../style/base.css` under `toast` would
  // become `vant/es/style/base.css`, the form used in `kit.css`.
  return all(read(`node_modules/${folder}/index.mjs`), /"(.+)"/g).map(sheet => posix.join(folder, sheet))
}

test('every component of the kit that the app uses has its styles', () => {
  const needed = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => /(?<!\.test)\.(ts|vue)$/.test(file))
    .flatMap(file => all(read(`src/${file}`), /import \{([^}]*)\} from 'vant'/g))
    .flatMap(names => names.split(',').map(name => name.trim()))
    .filter(name => name && !name.startsWith('type '))
    .flatMap(sheetsOf)
  const listed = all(read('src/styles/kit.css'), /@import '(.+)'/g)
  expect([...new Set(needed)].filter(sheet => !listed.includes(sheet))).toEqual([])
})
