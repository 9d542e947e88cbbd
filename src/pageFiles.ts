import type { Component } from 'vue'
import type { PageLoader } from './platform'

/** A page is the file at its path. What pages share beside them lies in folders of its own, such as `parts`. */
export const pageFiles = import.meta.glob<{ default: Component }>([
  './pages/*/*.{vue,ts}',
  './pages/common/selectSupplier/*.{vue,ts}',
  './pages/purchase/components/*.{vue,ts}',
  '!**/*.test.ts',
])

/** The build sees to it that every page of the table has one. */
export const pageFile = (path: string): PageLoader => pageFiles[`.${path}.vue`] ?? pageFiles[`.${path}.ts`]
