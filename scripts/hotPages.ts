import type { Plugin } from 'vite'

/** While developing, an open page takes up its changed definition in place: without this the whole app would reload. */
export const hotPages = (): Plugin => ({
  name: 'hot-pages',
  apply: (_config, { command }) => command === 'serve' && !process.env.VITEST,
  transform(code, id) {
    if (
      !/\/src\/pages\/[^?]+\.ts$/.test(id) ||
      !/^export default (billForm|plainForm|nodeEdit|billDetail|billView)\(/m.test(code)
    )
      return
    return `${code.replace(/^export default /m, 'const $defined = ')}
const $page = (import.meta.hot.data.page ??= $defined)
Object.assign($page.definition, $defined.definition)
export { $page as default }
import.meta.hot.accept()`
  },
})
