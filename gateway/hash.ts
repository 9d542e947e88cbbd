/** A stable number from a text, so that samples stay the same from start to start. */
export function hash(text: string) {
  let value = 2166136261
  for (const letter of text) value = Math.imul(value ^ letter.codePointAt(0)!, 16777619)
  return value >>> 0
}
