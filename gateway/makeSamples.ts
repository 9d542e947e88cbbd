import dayjs from 'dayjs'
import type { Row } from './area'
import type { Areas } from './areas'
import { Db } from './db'
import { hash } from './hash'
import { Samples } from './samples'
import type { Table } from './table'
import { Workflow } from './workflow'
import { decide } from './workflow/steering'

/** What every world starts from. A table's own samples stay first in it, whatever other areas add. */
export function makeSamples(areas: Areas) {
  const db = new Db(areas.tables)
  const workflow = new Workflow(db, { ...areas, bills: areas.bills.map(bill => ({ ...bill, books: undefined })) })
  // Parents fill their children's tables, so all must be made before any is looked at.
  for (const table of db.tables()) void table.rows
  const own = new Set(idsIn(db))
  const addedBy = addSamples(db, areas, own)

  for (const table of new Set(areas.bills.map(bill => db.table(bill.path)))) {
    const rows = table.rows.toReversed()
    for (const [index, row] of rows.entries()) {
      const earlier = rows.slice(0, index).filter(other => addedBy.get(other.id) === addedBy.get(row.id))
      if (earlier.length % 2) emptyToNull(row, table)
      setOut(row, workflow)
    }
  }
  return { tables: db.keep(own), workflow: workflow.keep() }
}

const idsIn = (db: Db) => db.tables().flatMap(table => table.rows.map(row => row.id))

/** Each area sees the tables' own samples and those of the areas that it builds on. Answers id → the area's file. */
function addSamples(db: Db, areas: Areas, own: Set<string>) {
  const addedBy = new Map<string, string>()
  for (const { file, add, buildsOn } of areas.samples) {
    const foreign = new Set([...addedBy].filter(([, other]) => !buildsOn.includes(other)).map(([id]) => id))
    for (const table of db.tables()) table.hide(foreign)
    add(new Samples(db, hash(file)))
    for (const id of idsIn(db)) if (!own.has(id) && !addedBy.has(id)) addedBy.set(id, file)
  }
  for (const table of db.tables()) table.hide(new Set())
  return addedBy
}

/** Bills from the desktop have null where nothing was entered. */
function emptyToNull(row: Row, table: Table) {
  for (const field in row) if (row[field] === '') row[field] = null
  for (const { table: path, key } of Object.values(table.declared.children ?? {})) {
    const children = table.db.table(path)
    for (const child of children.rows) if (child[key] === row.id) emptyToNull(child, children)
  }
}

/**
 * A sample's `stage` says how far it has come: the number of nodes that have agreed, "returned", or "done". Without
 * one it is a draft. `flow` chooses among its kind's processes.
 */
function setOut(row: Row, workflow: Workflow) {
  const { stage, flow } = row
  delete row.stage
  delete row.flow
  row.bpmStatus ??= '1'
  if (stage === undefined) return
  const [kind] = workflow.roads.kindsOf(row)
  if (!kind) throw new Error(`A sample of ${workflow.db.tableOf(row.id)?.path} fits none of its kinds of bill.`)
  const applicant = workflow.roads.applicantOf(row).username
  row.createBy ??= applicant
  let at = dayjs(row.createTime)
  const later = () => {
    const next = at.add(47, 'minute')
    if (next.isBefore(dayjs())) at = next
    return at.format('YYYY-MM-DD HH:mm:ss')
  }
  const process = workflow.start({ id: row.id, flowCode: flow ?? [kind.flow].flat()[0] }, applicant, later())
  for (let step = 0; stage === 'done' || step < stage; step++)
    if (!decide(workflow, process, 'complete', later())) break
  if (stage === 'returned') decide(workflow, process, 'reject', later())
}
