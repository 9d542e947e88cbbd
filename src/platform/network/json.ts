/**
 * What somebody has sent, without the marks by which Vue knows its own: a record that bears them would be drawn as a part
 * of the app, whatever it is. Nothing from outside gets past this, so that `isVNode` tells what the app has drawn itself.
 */
export function unmarked<T>(sent: T): T {
  if (typeof sent !== 'object' || sent === null) return sent
  for (const name in sent) {
    if (name.startsWith('__v_')) delete sent[name]
    else unmarked(sent[name])
  }
  return sent
}

/** Reads what an answer, an address or a code has brought. */
export const readJson = <T = unknown>(text: string): T => unmarked(JSON.parse(text) as T)
