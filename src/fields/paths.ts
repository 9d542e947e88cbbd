import { toRaw } from 'vue'

/** Entries of a record: 'amount', 'purchaseyFeeInfo.tax' of a nested one, 'chargedInfoList.chargedAmount' of rows. */
export type Paths = readonly string[]

/** Tells the path of an entry of `root`, or of a record within it. Other records' entries have none. */
export function pathsIn(root: object | undefined) {
  const prefixes = new WeakMap<object, string>()

  function visit(value: unknown, prefix: string, seen: Set<object>) {
    const raw = toRaw(value)
    if (typeof raw !== 'object' || !raw || seen.has(raw)) return
    seen.add(raw)
    if (Array.isArray(raw)) return raw.forEach(row => visit(row, prefix, seen))
    prefixes.set(raw, prefix)
    for (const [name, entry] of Object.entries(raw)) visit(entry, `${prefix}${name}.`, seen)
  }

  return (record: object, name: string) => {
    if (!prefixes.has(toRaw(record))) visit(root, '', new Set())
    const prefix = prefixes.get(toRaw(record))
    return prefix === undefined ? undefined : prefix + name
  }
}

/** Whether the path is named, or the list or record that it lies in. */
export const covers = (paths: Paths, path: string | undefined) =>
  paths.some(named => path === named || !!path?.startsWith(`${named}.`))

/** The paths that lead into a list, as its rows would name them. */
export const inside = (paths: Paths, list: string | undefined): Paths =>
  list ? paths.filter(path => path.startsWith(`${list}.`)).map(path => path.slice(list.length + 1)) : []
