// Lists which pages of the app are built, and files that look like pages but have no address.
import { vite } from './lib/load.mjs'

const { pages, pageFiles } = await vite.ssrLoadModule('/src/pages.ts')
await vite.close()

const files = new Set(Object.keys(pageFiles).map(file => file.replace(/^\.(.*)\.\w+$/, '$1')))
const addresses = new Set(pages.map(page => page.path))
const strays = [...files].filter(file => !addresses.has(file))

for (const { path, window } of pages) console.log(files.has(path) ? '✓' : '·', path, window.navigationBarTitleText)
console.log(`\n${pages.filter(page => files.has(page.path)).length} of ${pages.length} pages are built (✓).`)
if (strays.length) {
  console.error(
    `\nNo page has these addresses; what pages share belongs in a folder beside them:\n  ${strays.join('\n  ')}`,
  )
  process.exitCode = 1
}
