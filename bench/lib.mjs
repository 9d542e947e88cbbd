export const median = values => values.toSorted((a, b) => a - b)[values.length >> 1]

export const pathOf = way => way.page.split('?')[0]

/** Of the ways by which the samples lead somewhere, one to each page; the kinds named first are preferred. */
export async function waysBy(gateway, ...kinds) {
  const all = await (await fetch(`${gateway.origin}/__ways`)).json()
  const ordered = kinds.flatMap(kind => all.filter(way => way.by === kind))
  return ordered.filter((way, index) => ordered.findIndex(other => pathOf(other) === pathOf(way)) === index)
}

const taskLists = { 'to-do': ['list', '待办'], started: ['myApplyProcessList', '发起'] }

/** Puts the samples where a way begins, and answers what `sites/driven.ts` needs to take it. */
export async function opening(way, { gateway, signIn }) {
  if (way.by === 'to-do') {
    gateway.reset()
    gateway.control.bring(way.id, way.node)
  }
  const user = await signIn(way.user)
  const common = { path: pathOf(way), token: user.token }
  if (!way.process) return { ...common, url: way.page, query: way.id && { id: way.id } }
  const [list, tab] = taskLists[way.by]
  const { result } = await user.get(`/api/erpmng/act/task/${list}`, { pageSize: -1, userName: way.user })
  return { ...common, tab, task: result.records.find(row => row.processInstanceId === way.process) }
}
