import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig, normalizePath } from 'vite'
import { hotPages } from './scripts/hotPages.ts'
import { pagesHaveFiles } from './scripts/pagesHaveFiles.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** They hold keys and signing files, and the whole network can reach the development server. */
const phoneProjects = ['android', 'ios'].map(folder => `${normalizePath(at(folder))}/**`)

export default defineConfig({
  plugins: [vue(), hotPages(), pagesHaveFiles()],
  base: './',
  resolve: { alias: { '@': at('./src'), '#gateway': at('./gateway'), '#tests': at('./tests') } },
  build: {
    target: ['es2022', 'chrome100', 'safari15'],
    chunkSizeWarningLimit: 900,
    rolldownOptions: {
      // These only declare things, so a page loads no more of them than it uses.
      treeshake: { moduleSideEffects: [{ test: /\/src\/(api\/\w+|pageFiles)\.ts$/, sideEffects: false }] },
      // What every start needs, the first pages with it (see main.ts): in three files, which are parsed side by side.
      // None may import from a later one: files that import each other run in the wrong order.
      output: {
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [
            { name: 'vue', tags: ['$initial'], test: /node_modules\/(vue|@vue\/(runtime-\w+|reactivity|shared))\// },
            { name: 'libraries', tags: ['$initial'], test: /node_modules\/.*js$|vite\/preload-helper/ },
            { name: 'start', tags: ['$initial'], test: id => !id.endsWith('/pageFiles.ts') },
          ],
        },
      },
      checks: { ineffectiveDynamicImport: false },
    },
  },
  server: {
    host: true,
    // A list of one's own takes the place of Vite's, so that is repeated.
    fs: {
      deny: [
        '.env',
        '.env.*',
        '*.{crt,pem,key,p12,pfx,cer,der}',
        '.npmrc',
        '.yarnrc.yml',
        '**/.git/**',
        ...phoneProjects,
      ],
    },
    watch: { ignored: ['**/.cache/**', '**/dist/**', ...phoneProjects] },
  },
})
