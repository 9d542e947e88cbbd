import type { Kept } from './schema'

const probe = document.createElement('i').style

/** What a style text says of a property, in the browser's own spelling. */
export function cssOf(text: string | undefined, property: string): string {
  probe.cssText = text ?? ''
  return probe.getPropertyValue(property)
}

/** A value in the browser's own spelling: "#0000ff" is "rgb(0, 0, 255)". */
export const spelt = (property: string, value: string) => cssOf(`${property}: ${value}`, property)

/** Sets one property, or takes it away. The others stay as they were written, whether this browser knows them or not. */
export function withCss({ style = '', ...others }: Kept, property: string, value = ''): Kept {
  const declarations = style.match(/(?:"[^"]*"|'[^']*'|\([^)]*\)|[^;])+/g) ?? []
  const rest = declarations.map(one => one.trim()).filter(one => one && !one.toLowerCase().startsWith(`${property}:`))
  const text = [...rest, value && `${property}: ${value}`].filter(Boolean).join('; ')
  return text ? { ...others, style: text } : others
}
