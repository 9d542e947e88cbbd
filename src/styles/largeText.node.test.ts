import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const HEIGHT = /(?<![\w-])(line-)?height: ([\d.]+)px/g
/** Pictures, round buttons and rules have a height of their own; what holds text has a least one. */
const isPicture = (body: string, height: number) => height <= 3 || /(?<![\w-])width: [\d.]+px/.test(body)

function fixedHeights(file: string) {
  const text = readFileSync(`src/${file}`, 'utf8')
  const styles = file.endsWith('.css') ? text : (text.match(/<style[^]*/)?.[0] ?? '')
  return [...styles.matchAll(/([^{}]+)\{([^{}]*)\}/g)].flatMap(([, selector, body]) =>
    [...body!.matchAll(HEIGHT)]
      .filter(([, line, height]) => line || !isPicture(body!, Number(height)))
      .map(([declaration]) => `${file}: ${selector!.trim()} { ${declaration} }`),
  )
}

/** A phone multiplies all font sizes, and line-heights in px, by what its owner has set. */
test('no fixed height cuts off large text: line-heights are numbers, and boxes use min-height', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  expect(files.filter(file => /\.(css|vue)$/.test(file)).flatMap(fixedHeights)).toEqual([])
})
