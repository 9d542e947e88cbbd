import dayjs from 'dayjs'
import type { Row } from './area'
import type { Areas } from './areas'
import { Db, hash, type Table } from './db'
import { Samples } from './samples'
import { Workflow } from './workflow'

/** What every world starts from. A table's own samples stay first in it, whatever other areas add. */
export function makeSamples(areas: Areas) {
  const db = new Db(areas.tables)
  const workflow = new Workflow(db, { ...areas, bills: areas.bills.map(bill => ({ ...bill, books: undefined })) })
  // Parents fill their children's tables, so all must be made before any is looked at.
  for (const table of db.tables()) void table.rows
  const own = new Set(db.tables().flatMap(table => table.rows.map(row => row.id)))
  for (const [file, add] of Object.entries(areas.samples)) add(new Samples(db, hash(file)))

  for (const table of new Set(areas.bills.map(bill => db.table(bill.path))))
    for (const [index, row] of table.rows.toReversed().entries()) {
      if (index % 2) emptyToNull(row, table)
      setOut(row, workflow)
    }
  return { tables: db.keep(own), workflow: workflow.keep() }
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
  const [kind] = workflow.kindsOf(row)
  if (!kind) throw new Error(`A sample of ${workflow.db.tableOf(row.id)?.path} fits none of its kinds of bill.`)
  const applicant = workflow.applicantOf(row).username
  row.createBy ??= applicant
  let at = dayjs(row.createTime)
  const later = () => {
    const next = at.add(47, 'minute')
    if (next.isBefore(dayjs())) at = next
    return at.format('YYYY-MM-DD HH:mm:ss')
  }
  const process = workflow.start({ id: row.id, flowCode: flow ?? [kind.flow].flat()[0] }, applicant, later())
  for (let step = 0; stage === 'done' || step < stage; step++) if (!workflow.decide(process, 'complete', later())) break
  if (stage === 'returned') workflow.decide(process, 'reject', later())
}
