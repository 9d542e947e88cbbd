import { areas } from './areas'
import { Companions } from './companions'
import { Control } from './control'
import { Db } from './db'
import { makeSamples } from './makeSamples'
import { Workflow } from './workflow'

export interface Received {
  method: string
  path: string
  query: Record<string, string>
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any
  headers: Record<string, string>
}

let made: ({ day: string } & ReturnType<typeof makeSamples>) | undefined

/** Made once a day: their dates are relative to today, and tests start afresh often. */
function samples() {
  const day = new Date().toDateString()
  if (made?.day === day) return made
  return (made = { day, ...makeSamples(areas) })
}

/** All that one gateway knows. Tests that run side by side each take a world of their own. */
export class World {
  db!: Db
  workflow!: Workflow
  companions!: Companions
  readonly received: Received[] = []
  readonly control = new Control(this)
  /** Token → user name. */
  readonly tokens = new Map<string, string>()
  /** Uploaded files by their stored path. */
  readonly files = new Map<string, { name: string; type: string; data: Uint8Array }>()

  constructor() {
    this.reset()
  }

  /** Back to the samples. Who is signed in stays so. */
  reset() {
    const { tables, workflow } = structuredClone(samples())
    this.db = new Db(areas.tables, tables)
    this.workflow = new Workflow(this.db, areas, workflow)
    this.companions = new Companions(this.db, areas)
    this.received.length = 0
    this.control.clear()
    this.files.clear()
  }
}
