/** Provinces, cities and districts: each level's names by their codes, filled up with zeros to six digits. */
export type Regions = Record<string, string>[]

/** A province, a city of it or a district of that: codes of two, four and six digits. */
export interface RegionNode {
  code: string
  name: string
  children?: RegionNode[]
}

/** They are a part of the app that is loaded when it is first needed. */
export async function regions(): Promise<Regions> {
  const { areaList } = await import('@vant/area-data')
  return [areaList.province_list, areaList.city_list, areaList.county_list]
}

/** All provinces with what lies below them: thousands of nodes, which only a picker needs, while it is open. */
export function treeOf(levels: Regions): RegionNode[] {
  const below: Record<string, RegionNode[]> = {}
  for (const [level, names] of [...levels.entries()].reverse()) {
    for (const [id, name] of Object.entries(names)) {
      const code = id.slice(0, 2 * level + 2)
      ;(below[code.slice(0, -2)] ??= []).push({ code, name, children: below[code] })
    }
  }
  return below['']!
}

/** The codes of an address: "34,3401,340123", or the last one alone. */
export function codesOf(value: string): string[] {
  if (!value || value.includes(',')) return value.split(',').filter(Boolean)
  return [2, 4, 6].map(length => value.slice(0, length))
}

/** The names of an address, as far as they are found. */
export function namesOf(value: string, levels: Regions): string[] {
  const codes = codesOf(value)
  const names: string[] = []
  for (const [level, code] of codes.entries()) {
    const fits = code.length === 2 * level + 2 && code.startsWith(codes[level - 1] ?? '')
    const name = fits && levels[level]?.[code.padEnd(6, '0')]
    if (!name) break
    names.push(name)
  }
  return names
}

/** "安徽省/合肥市/肥西县" */
export const regionText = async (value?: string | number | null) =>
  value ? namesOf(String(value), await regions()).join('/') : ''
