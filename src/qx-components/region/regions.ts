/** A province, a city of it or a district of that: codes of two, four and six digits. */
export interface RegionNode {
  code: string
  name: string
  children?: RegionNode[]
}

async function read(): Promise<RegionNode[]> {
  const { areaList } = await import('@vant/area-data')
  const lists = [areaList.province_list, areaList.city_list, areaList.county_list]
  const below = new Map<string, RegionNode[]>()
  for (const [level, list] of [...lists.entries()].reverse()) {
    for (const [id, name] of Object.entries(list)) {
      const code = id.slice(0, 2 * level + 2)
      const above = code.slice(0, -2)
      below.set(above, [...(below.get(above) ?? []), { code, name, children: below.get(code) }])
    }
  }
  return below.get('')!
}

let known: Promise<RegionNode[]> | undefined

/** All provinces. They are a part of the app that is loaded when it is first needed. */
export const regions = () =>
  (known ??= read().catch(error => {
    known = undefined
    throw error
  }))

/** The codes of an address: "34,3401,340123", or the last one alone. */
export function codesOf(value: string): string[] {
  if (!value || value.includes(',')) return value.split(',').filter(Boolean)
  return [2, 4, 6].map(length => value.slice(0, length))
}

/** The nodes of an address, as far as they are found. */
export function regionsAt(value: string, tree: RegionNode[]): RegionNode[] {
  const found: RegionNode[] = []
  let level: RegionNode[] | undefined = tree
  for (const code of codesOf(value)) {
    const node: RegionNode | undefined = level?.find(one => one.code === code)
    if (!node) break
    found.push(node)
    level = node.children
  }
  return found
}

/** "安徽省/合肥市/肥西县" */
export const regionText = async (value?: string | number | null) =>
  value
    ? regionsAt(String(value), await regions())
        .map(({ name }) => name)
        .join('/')
    : ''
