import type { Area, Bill, Handler, MenuEntry, Table } from './area'

export interface DictItem {
  value: string
  text: string
  title: string
}

export interface Areas {
  tables: Record<string, Table>
  routes: Record<string, Handler>
  dictionaries: Record<string, DictItem[]>
  coded: Record<string, string>
  roles: NonNullable<Area['roles']>
  menu: MenuEntry[]
  /** Every kind of bill with the path of its table. */
  bills: (Bill & { path: string })[]
}

function items(entries: Record<string, string> | string[]): DictItem[] {
  const pairs = Array.isArray(entries)
    ? entries.map((text, index) => [String(index + 1), text])
    : Object.entries(entries)
  return pairs.map(([value, text]) => ({ value, text, title: text }))
}

function merge(files: Record<string, Area>): Areas {
  const all: Areas = { tables: {}, routes: {}, dictionaries: {}, coded: {}, roles: {}, menu: [], bills: [] }
  const add = <T>(target: Record<string, T>, source: Record<string, T> | undefined, file: string) => {
    for (const [name, value] of Object.entries(source ?? {})) {
      if (name in target) throw new Error(`${file} declares "${name}", which another area has already.`)
      target[name] = value
    }
  }
  for (const [file, area] of Object.entries(files)) {
    add(all.tables, area.tables, file)
    add(all.routes, area.routes, file)
    add(all.roles, area.roles, file)
    add(all.coded, area.coded, file)
    add(
      all.dictionaries,
      Object.fromEntries(Object.entries(area.dictionaries ?? {}).map(([code, entries]) => [code, items(entries)])),
      file,
    )
    all.menu.push(...(area.menu ?? []))
    for (const [path, table] of Object.entries(area.tables ?? {}))
      for (const bill of [table.bill ?? []].flat()) all.bills.push({ ...bill, path })
  }
  return all
}

export const areas = merge(import.meta.glob<Area>('./areas/*.ts', { eager: true, import: 'default' }))
