import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { hotPages } from './scripts/hotPages.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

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
  server: { host: true, watch: { ignored: ['**/.cache/**', '**/dist/**', '/android/**', '/ios/**'] } },
})
