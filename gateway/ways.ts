import { homeMenu } from './menu'
import { samplePeople } from './people'
import type { Process } from './workflow/process'
import type { Workflow } from './workflow'
import type { World } from './world'

/** One way by which the samples lead somebody to a page. */
export type Way = { page: string; user: string } & (
  | { by: 'menu'; title: string }
  | { by: 'draft'; id: string }
  /** `node`: where the bill must be brought first. */
  | { by: 'to-do'; id: string; process: string; node: string }
  | { by: 'started'; process: string }
)

const firstOfEach = <T>(all: T[], keyOf: (one: T) => string) => [
  ...new Map(all.toReversed().map(one => [keyOf(one), one])).values(),
]

/** The one tile that opens no page. */
const SCANNER = '/'

function menuWays({ workflow }: World): Way[] {
  const [[user]] = samplePeople
  const entries = homeMenu(workflow.areas, { id: '', username: user }).appMenu.flatMap(group => group.appRouteList)
  return entries
    .filter(entry => entry.routeIndex !== SCANNER)
    .map(({ routeIndex, title }) => ({ by: 'menu', page: routeIndex, title, user }))
}

/** Of each kind, one bill that was only saved and one that came back. */
function draftWays({ workflow }: World): Way[] {
  return firstOfEach(workflow.roads.drafts(), ({ kind, row }) => kind.name + row.bpmStatus).map(({ kind, row }) => ({
    by: 'draft',
    page: kind.form!,
    id: row.id,
    user: row.createBy,
  }))
}

/** Every node once: with a bill that waits there, or else with one that is brought there. */
function toDoWays({ processes }: Workflow): Way[] {
  const stops = (process: Process) => [
    ...process.steps.flatMap((step, at) => (step.cc ? [] : { process, at, ...step })),
    ...(process.bill.returnsTo
      ? [{ process, at: -1, key: 'returned', page: process.bill.returnsTo, users: [process.applicant] }]
      : []),
  ]
  const distance = ({ process, at }: { process: Process; at: number }) => Math.abs(process.at - at)
  const all = processes
    .filter(process => process.state === 'running')
    .flatMap(stops)
    .sort((a, b) => distance(a) - distance(b))
  return firstOfEach(all, ({ process, key, page }) => [process.bill.name, process.flow, key, page].join()).map(
    ({ process, key, page, users }) => ({
      by: 'to-do',
      page: page ?? process.bill.detail,
      id: process.dataId,
      process: process.id,
      node: key,
      user: users[0],
    }),
  )
}

/** Each kind as its applicant sees it, a finished one where there is one. */
function startedWays({ processes }: Workflow): Way[] {
  const finishedFirst = [...processes.filter(process => process.state === 'finished'), ...processes]
  return firstOfEach(finishedFirst, process => process.bill.name).map(process => ({
    by: 'started',
    page: process.bill.detail,
    process: process.id,
    user: process.applicant,
  }))
}

/** Where the menu, the drafts and the tasks lead: for the test that opens every page. */
export const ways = (world: World) => [
  ...menuWays(world),
  ...draftWays(world),
  ...toDoWays(world.workflow),
  ...startedWays(world.workflow),
]
