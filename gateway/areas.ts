/*
 * Merges what the areas declare into the one set of tables, routes, dictionaries, roles, bills and
 * samples. `gather` joins the maps by name and throws where two areas disagree. Tables first take
 * over their area's codes, then the tables of their children are added beside them, and only then
 * are verbs turned into endpoints, since a child's table has some too. An area's own routes are
 * laid over these endpoints. The real areas are merged on import, so a clash shows at once.
 */
import { isDeepStrictEqual } from 'node:util'
import type { Area, Bill, Handler, MenuEntry, Table, Verb } from './area'
import { endpoints } from './verbs'

export interface DictItem {
  value: string
  text: string
  title: string
}

export interface Areas {
  tables: Record<string, Table>
  routes: Record<string, Handler | Verb>
  dictionaries: Record<string, DictItem[]>
  coded: Record<string, string>
  roles: NonNullable<Area['roles']>
  menu: MenuEntry[]
  /** Every kind of bill with the path of its table. */
  bills: (Bill & { path: string })[]
  /** Each area that adds samples, behind those that it builds on. */
  samples: { file: string; add: NonNullable<Area['samples']>; buildsOn: string[] }[]
}

/**
 * A plain list is coded by position: ['公开', '内部', '秘密'] gives 内部 the value '2'. An entry put in
 * the middle therefore changes the codes of all behind it, also for records that already bear
 * them.
 */
function items(entries: Record<string, string> | string[]): DictItem[] {
  const pairs = Array.isArray(entries)
    ? entries.map((text, index) => [String(index + 1), text])
    : Object.entries(entries)
  return pairs.map(([value, text]) => ({ value, text, title: text }))
}

/** One map from all areas' maps. A name may come twice only with the same meaning. */
function gather<T>(files: Record<string, Area>, of: (area: Area) => Record<string, T> | undefined) {
  const all: Record<string, T> = {}
  const source = new Map<string, string>()
  for (const [file, area] of Object.entries(files))
    for (const [name, value] of Object.entries(of(area) ?? {})) {
      // Functions are equal only if they are the very same one, so a role or handler written out
      // in two areas clashes even when the text is alike.
      if (source.has(name) && !isDeepStrictEqual(all[name], value))
        throw new Error(`"${name}" is declared by ${source.get(name)} and, differently, by ${file}.`)
      all[name] = value
      source.set(name, file)
    }
  return all
}

const mapValues = <T, U>(map: Record<string, T>, change: (value: T) => U) =>
  Object.fromEntries(Object.entries(map).map(([name, value]) => [name, change(value)]))

/** The area's tables, with what it says of all of them. */
function ownTables({ tables = {}, coded, numeric = [] }: Area) {
  // The table's own coding wins over its area's. Children go through the same step, so rows at any
  // depth know the area's codes.
  const complete = <T extends Table>(table: T): T => ({
    ...table,
    coded: { ...coded, ...table.coded },
    numeric: [...numeric, ...(table.numeric ?? [])],
    children: mapValues(table.children ?? {}, complete),
  })
  return mapValues(tables, complete)
}

const childrenOf = (table: Table): [string, Table][] =>
  Object.values(table.children ?? {}).flatMap(child => [[child.table, child], ...childrenOf(child)])

/** What an area builds on, and what those do; the deepest first. */
const below = (area: Area): Area[] => (area.buildsOn ?? []).flatMap(other => [...below(other), other])

/**
 * A set keeps an area where it first occurred, and that is always behind everything it builds on.
 * The areas in `buildsOn` must not form a circle, or `below` would never end.
 */
function samplesInOrder(files: Record<string, Area>): Areas['samples'] {
  const fileOf = new Map(Object.entries(files).map(([file, area]) => [area, file]))
  const inOrder = new Set(Object.values(files).flatMap(area => [...below(area), area]))
  return [...inOrder].flatMap(area =>
    area.samples
      ? { file: fileOf.get(area)!, add: area.samples, buildsOn: below(area).map(one => fileOf.get(one)!) }
      : [],
  )
}

export function merge(files: Record<string, Area>): Areas {
  const all = Object.values(files)
  // A child's table may also stand under `tables`: that declaration then wins field by field,
  // while the verbs of both are combined.
  const tables: Record<string, Table> = gather(files, ownTables)
  for (const [path, child] of Object.values(tables).flatMap(childrenOf))
    tables[path] = { ...child, ...tables[path], verbs: { ...child.verbs, ...tables[path]?.verbs } }

  // A table without a bill yields an empty list here and drops out.
  const bills = all
    .flatMap(area => [mapValues(area.tables ?? {}, table => table.bill ?? []), area.bills ?? {}])
    .flatMap(kinds => Object.entries(kinds))
    .flatMap(([path, kinds]) => [kinds].flat().map(bill => ({ ...bill, path })))
  const verbs = Object.entries(tables).flatMap(([path, table]) =>
    endpoints(
      path,
      table.verbs,
      bills.filter(bill => bill.path === path),
    ),
  )

  return {
    tables,
    bills,
    routes: { ...Object.fromEntries(verbs), ...gather(files, area => area.routes) },
    roles: gather(files, area => area.roles),
    dictionaries: gather(files, area => mapValues(area.dictionaries ?? {}, items)),
    coded: gather(files, area => area.coded),
    menu: all.flatMap(area => area.menu ?? []),
    samples: samplesInOrder(files),
  }
}

export const areaFiles = import.meta.glob<Area>('./areas/*.ts', { eager: true, import: 'default' })
export const areas = merge(areaFiles)
