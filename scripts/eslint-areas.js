/*
 * An ESLint rule that keeps the folders of src/bills apart: it reads the area of the checked file
 * and of each import's target from their paths, and reports where they differ.
 */
import path from 'node:path'

const bills = path.resolve(import.meta.dirname, '../src/bills')

function areaOf(file) {
  const [area] = path.relative(bills, file).split(path.sep)
  return area === '..' ? undefined : area
}

/** An area of `bills/` uses itself and `shared`. Only `archives` looks into the others: it shows their bills. */
export const areas = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = areaOf(context.filename)
    if (!from || from === 'archives') return {}

    return {
      ':matches(ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration) > Literal'(node) {
        const name = node.value
        // `@/` stands for src, the folder above bills. A package's name gives false and passes.
        const to = name.startsWith('@/')
          ? areaOf(path.join(bills, '..', name.slice(2)))
          : name.startsWith('.') && areaOf(path.resolve(path.dirname(context.filename), name))
        if (to && to !== from && to !== 'shared')
          context.report({ node, message: `${from} may not use ${to}: what both need belongs in bills/shared.` })
      },
    }
  },
}
