import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig, normalizePath } from 'vite'
import { hotPages } from './scripts/hotPages.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** They hold keys and signing files, and the whole network can reach the development server. */
const phoneProjects = ['android', 'ios'].map(folder => `${normalizePath(at(folder))}/**`)

export default defineConfig({
  plugins: [vue(), hotPages()],
  base: './',
  resolve: { alias: { '@': at('./src'), '#gateway': at('./gateway'), '#tests': at('./tests') } },
  build: {
    target: ['es2022', 'chrome100', 'safari15'],
    chunkSizeWarningLimit: 900,
    rolldownOptions: {
      // What every start needs comes in one file, the first pages with it (see main.ts).
      output: { codeSplitting: { groups: [{ name: 'start', tags: ['$initial'] }] } },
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
