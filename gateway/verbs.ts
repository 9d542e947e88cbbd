/*
 * Turns a route's verb into work on one table. `endpoints` lists the routes that a table offers;
 * `perform` finds the table from a call's path, joins query and body into one set of filters and
 * hands these and the call to the verb. Reading verbs use the filters, while add and edit take the
 * body itself, nested lists included.
 */
import { bare, refuse, say } from './answers'
import type { Bill, Call, Row, Table as Declared, Verb } from './area'
import type { Table } from './table'

type Data = Record<string, string>

const missing = '未找到对应数据！'

const verbs: Record<Verb, (table: Table, data: Data, call: Call) => unknown> = {
  page: (table, data) => table.page(data),
  list(table, data) {
    const rows = table.find(data)
    return rows.length || !table.owners.length ? rows : null
  },
  bare: (table, data) => bare(table.find(data)),
  one: (table, data) => table.find(data)[0] ?? null,
  record: (table, { id }) => table.get(id) ?? refuse(missing),
  records: (table, { ids, id }) => table.some(ids ?? id),
  number: (table, { prefix }) => table.nextNumber(prefix || undefined),
  yes: () => true,

  add(table, _, { body, user, workflow }) {
    const isBill = workflow.areas.bills.some(bill => bill.path === table.path)
    // Later entries win: declared initial values replace those sent, and a sent id is dropped.
    const row = table.add({
      ...body,
      ...table.declared.initial,
      id: undefined,
      createBy: body?.createBy || user.username,
    })
    // Set after the row is added, so it wins over a status in the body.
    if (isBill) row.bpmStatus = '1'
    return say('添加成功！', row.id)
  },
  edit(table, _, { body, user, workflow }) {
    if (!body?.id) return refuse('缺少单据编号，无法保存！')
    const running = workflow.running(body.id)
    // A bill under way can be changed only by the assignee of an open task; a returned one is not
    // running and passes.
    if (running && !workflow.mayEdit(running, user)) return refuse('单据正在审批，不能修改！')
    return say('编辑成功！', (table.edit(String(body.id), body) ?? refuse(missing)).id)
  },
  delete(table, { ids, id }) {
    const gone = table.some(ids ?? id).map(row => table.remove(row.id))
    return gone.length ? say('删除成功！') : refuse(missing)
  },
}

/** Does the verb with the table that the path names before its last piece. */
export function perform(verb: Verb, call: Call) {
  const table = call.db.table(call.path.slice(0, call.path.lastIndexOf('/')))
  // A body field wins over a query field of the same name.
  return verbs[verb](table, { ...call.query, ...asQuery(call.body) }, call)
}

const methods: Partial<Record<Verb, string>> = { add: 'POST', edit: 'PUT', delete: 'DELETE' }

/** A table's verbs as routes. Bills can be read, and those with a form be stored and deleted, without saying so. */
export function endpoints(path: string, declared: Declared['verbs'], bills: Bill[] = []) {
  // Declared entries come last, so a table can replace a default, or remove it with an empty
  // value.
  const all: Declared['verbs'] = {
    ...(bills.length > 0 && { queryById: 'record' }),
    ...(bills.some(bill => bill.form) && { add: 'add', edit: 'edit', delete: 'delete' }),
    ...declared,
  }
  return Object.entries(all).flatMap(([key, verb]): [string, Verb][] => {
    if (!verb) return []
    // The key `POST list` gives name `list` and method POST; without a method, the verb add takes
    // POST from `methods` and the verb list falls to GET.
    const [name, method = methods[verb] ?? 'GET'] = key.split(' ').reverse()
    return [[`${method} ${path}/${name}`, verb]]
  })
}

/** The plain fields of a body, as filters: some lists are asked for by POST. */
function asQuery(body: unknown): Data {
  if (typeof body !== 'object' || body === null || Array.isArray(body)) return {}
  return Object.fromEntries(
    Object.entries(body as Row)
      .filter(([, value]) => value !== null && value !== undefined && typeof value !== 'object')
      .map(([field, value]) => [field, String(value)]),
  )
}
