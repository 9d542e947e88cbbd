import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig, normalizePath } from 'vite'
import { bundles } from './scripts/bundles.ts'
import { hotPages } from './scripts/hotPages.ts'
import { pagesHaveFiles } from './scripts/pagesHaveFiles.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** They hold keys and signing files, and the whole network can reach the development server. */
const phoneProjects = ['android', 'ios'].map(folder => `${normalizePath(at(folder))}/**`)

export default defineConfig({
  // Neither the app nor the kit writes components as options: every start and every component is spared them.
  plugins: [vue({ features: { optionsAPI: false } }), hotPages(), pagesHaveFiles(), bundles()],
  base: './',
  resolve: { alias: { '@': at('./src'), '#gateway': at('./gateway'), '#tests': at('./tests') } },
  build: {
    target: ['es2022', 'chrome100', 'safari15'],
    chunkSizeWarningLimit: 900,
    rolldownOptions: {
      // These only declare things, so a page loads no more of them than it uses.
      treeshake: { moduleSideEffects: [{ test: /\/src\/(api\/(bills\/)?\w+|pageFiles)\.ts$/, sideEffects: false }] },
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
