import type { Plugin, Rolldown } from 'vite'

const FRAMES =
  /\/src\/(api|utils|store|(custom-)?qx-components(?!\/editor)|fields|frames(?!\/shell\/legal)|bills\/shared)\//

const areaOf = (id: string) => /\/src\/bills\/(?!shared)(\w+)\//.exec(id)?.[1]

/** A page that needs one area and nothing that lies beside it goes with that area. */
function areaOfPage(id: string, context: Rolldown.ChunkingContext) {
  if (!/\/src\/pages\/\w+\/\w+\.ts$/.test(id)) return
  const needs = context.getModuleInfo(id)!.importedIds
  const areas = new Set(needs.map(areaOf).filter(Boolean))
  if (areas.size === 1 && !needs.some(one => one.includes('/src/pages/'))) return [...areas][0]
}

/**
 * The files of the built app, as its layers go. Left to itself the bundler makes six hundred, and a form waits for a
 * hundred of them. What isn't named here (a page like no other, the editor, the regions, the phone's plugins) is a
 * file of its own.
 */
const groups: Rolldown.CodeSplittingGroup[] = [
  // What every start needs, the first pages with it (see main.ts): in three files, which are parsed side by side.
  { name: 'vue', tags: ['$initial'], test: /node_modules\/(vue|@vue\/(runtime-\w+|reactivity|shared))\// },
  { name: 'libraries', tags: ['$initial'], test: /node_modules\/.*js$|vite\/preload-helper/ },
  { name: 'start', tags: ['$initial'], test: id => !id.endsWith('/pageFiles.ts') },
  // What every bill needs, and then each area's own.
  { name: 'kit', test: /node_modules\/(vant|@vant\/use|big\.js|dayjs)\// },
  { name: 'frames', test: FRAMES },
  { debugName: 'areas', name: (id, context) => areaOf(id) ?? areaOfPage(id, context) },
]

/** Splits the app into its files. When some import each other the build fails: they would run in the wrong order. */
export const bundles = (): Plugin => ({
  name: 'bundles',
  config: () => ({
    build: { rolldownOptions: { output: { codeSplitting: { includeDependenciesRecursively: false, groups } } } },
  }),
  generateBundle(_, files) {
    const sound = new Set<string>()
    const follow = (name: string, way: string[]) => {
      const file = files[name]
      if (file?.type !== 'chunk' || sound.has(name)) return
      if (way.includes(name)) this.error(`These files import each other: ${[...way, name].join(' → ')}`)
      for (const next of file.imports) follow(next, [...way, name])
      sound.add(name)
    }
    for (const name of Object.keys(files)) follow(name, [])
  },
})
