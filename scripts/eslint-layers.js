/*
 * An ESLint rule that keeps the folders of src in layers. It ranks the folder of the checked file
 * and that of each import by their place in `order`, and reports an import that goes up. Phone
 * plugins and calls of `fetch` are judged by the folder they stand in. Tests are left alone.
 */
import path from 'node:path'

const source = path.resolve(import.meta.dirname, '../src')

/** Each layer may use those below it, and itself. */
const order = [
  ['pages'],
  ['bills'],
  ['frames'],
  ['fields'],
  ['qx-components', 'custom-qx-components'],
  ['store', 'utils'],
  ['api'],
  ['platform'],
]
/**
 * The top layer is 0, so `pages` has 0 and `platform` 7; a folder that isn't listed has -1 and
 * isn't ranked.
 */
const rank = folder => order.findIndex(layer => layer.includes(folder))

function folderOf(file) {
  const [folder, ...rest] = path.relative(source, file).split(path.sep)
  return folder === '..' || !rest.length ? undefined : folder
}

/** The gateway is reached through `api`, the phone through `platform`: nobody else may go around them. */
const phone = /^(@capacitor|@capawesome|@aparajita|capacitor-)/

export const layers = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = folderOf(context.filename)
    const own = from && rank(from)
    const isTest = /\.test\.\w+$/.test(context.filename)

    function check(node) {
      const name = node?.type === 'Literal' && node.value
      if (typeof name !== 'string' || !from || isTest) return
      if (phone.test(name) && from !== 'platform')
        context.report({ node, message: 'The phone is reached through platform only.' })
      const target = name.startsWith('@/')
        ? path.join(source, name.slice(2))
        : name.startsWith('.') && path.resolve(path.dirname(context.filename), name)
      // With `index` added, `@/utils` counts as the folder utils and not as a file beside it.
      const to = target && folderOf(path.join(target, 'index'))
      if (!to || rank(to) < 0 || own < 0) return
      // `utils` (5) may not use `fields` (3), but may use `store`, which has the same rank.
      if (rank(to) < own) context.report({ node, message: `${from} may not use ${to}: it is a layer above.` })
    }

    return {
      ImportDeclaration: node => check(node.source),
      ExportNamedDeclaration: node => check(node.source),
      ExportAllDeclaration: node => check(node.source),
      ImportExpression: node => check(node.source),
      'CallExpression[callee.name="fetch"]'(node) {
        if (from && !['api', 'platform'].includes(from) && !isTest)
          context.report({ node, message: 'Call the gateway through api.' })
      },
    }
  },
}
