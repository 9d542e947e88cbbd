/*
 * Ends a build at its start when src/pages.ts lists a page without a file or finds a file without
 * a page.
 */
import { fileURLToPath } from 'node:url'
import { runnerImport, type Plugin } from 'vite'

interface PageTable {
  pages: { path: string }[]
  pageFiles: Record<string, unknown>
}

/** Where the table of pages and the files in `src/pages/` disagree. */
export function mismatches({ pages, pageFiles }: PageTable) {
  const addresses = pages.map(page => page.path)
  // Drops the leading dot and the last extension to match a page's path: "./pages/a/form.ts"
  // becomes "/pages/a/form".
  const files = Object.keys(pageFiles).map(file => file.replace(/^\.(.*)\.\w+$/, '$1'))
  return [
    ...addresses.filter(path => !files.includes(path)).map(path => `The page ${path} has no file.`),
    ...files
      .filter(path => !addresses.includes(path))
      .map(path => `src${path} is no page of src/pages.ts. What pages share belongs in a folder beside them.`),
  ]
}

export const pagesHaveFiles = (): Plugin => ({
  name: 'pages-have-files',
  apply: 'build',
  async buildStart() {
    const { module } = await runnerImport<PageTable>(fileURLToPath(new URL('../src/pages.ts', import.meta.url)))
    const found = mismatches(module)
    // this.error throws, so the messages are joined first to show every mismatch at once.
    if (found.length) this.error(found.join('\n'))
  },
})
