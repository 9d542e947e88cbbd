/*
 * Answers a call from its path and the table's declaration alone. A declared answer for the last
 * piece wins; otherwise patterns on that piece are tried from top to bottom, so an earlier match
 * hides a later one. Writing goes through `add`, `edit` and `remove`, which turn the table's
 * result into a message or a refusal.
 */
import { bare, refuse, say } from './answers'
import type { Call, Row } from './area'
import type { Table } from './db'

/**
 * Most endpoints need no code: the path without its last piece names a table, the last piece says what to do.
 */
export function oneRule(call: Call): unknown {
  const cut = call.path.lastIndexOf('/')
  const table = call.db.table(call.path.slice(0, cut))
  const verb = call.path.slice(cut + 1)
  const answer = table.declared.answers?.[verb]
  // Where both name a field, the body's value replaces the query's. A GET body is left out.
  const data: Record<string, string> = { ...call.query, ...(call.method === 'GET' ? {} : asQuery(call.body)) }

  if (answer === 'one') return table.find(data)[0] ?? null
  if (answer === 'list') return table.find(data)
  if (answer === 'bare') return bare(table.find(data))
  if (answer === 'page') return table.page(data)

  if (/^(add|save)$/.test(verb)) return add(call, table)
  if (/^edit/.test(verb)) return edit(call, table)
  if (/^delete/.test(verb)) return remove(table, (data.ids ?? data.id ?? '').split(','))
  if (/^(getBillNo|gainBillNo|generatedFormNumber|getCode)$/.test(verb)) return table.nextNumber(data.prefix)
  if (/^(check|verify|valdate|validate|updateStatus)/.test(verb)) return true
  if (/^(queryByIds|listByIds)/.test(verb))
    return (data.ids ?? data.id ?? '').split(',').flatMap(id => table.get(id) ?? [])
  // Must stand before the `query…By…` pattern, which matches `queryById` too and would answer a
  // list.
  if (/^(query(Bill)?ById|info$|detail$)/.test(verb) && data.id !== undefined)
    return table.get(data.id) ?? refuse('未找到对应数据！')
  if (call.db.childTables.has(table.path) && verb !== 'list') return table.find(data)
  if (/^(query\w*By\w+|listAll|listBy\w+)$/.test(verb) && data.pageNo === undefined) return table.find(data)
  if (/list|page|^query/i.test(verb)) return table.page(data)
  return refuse(`"${call.path}" is not served: declare a route or an answer for it.`, 404)
}

function add(call: Call, table: Table) {
  // Order matters: the body may replace `createBy` and `bpmStatus`, while the `undefined` id after
  // it makes the table give a new one.
  const row = table.add({
    createBy: call.user.username,
    ...(table.declared.bill && { bpmStatus: '1' }),
    ...call.body,
    id: undefined,
  })
  return say('添加成功！', row.id)
}

function edit(call: Call, table: Table) {
  // A running bill changes only for those whom the workflow lets edit it, so this is settled
  // before the merge.
  if (!call.body?.id) return refuse('缺少单据编号，无法保存！')
  const running = call.workflow.running(call.body.id)
  if (running && !call.workflow.mayEdit(running, call.user)) return refuse('单据正在审批，不能修改！')
  const row = table.edit(String(call.body.id), call.body)
  return row ? say('编辑成功！', row.id) : refuse('未找到对应数据！')
}

function remove(table: Table, ids: string[]) {
  // One removed id is enough for success; ids that were not found go unmentioned.
  const gone = ids.filter(id => table.remove(id))
  return gone.length ? say('删除成功！') : refuse('未找到对应数据！')
}

/** The plain fields of a body, as filters: some lists are asked for by POST. */
function asQuery(body: unknown): Record<string, string> {
  if (typeof body !== 'object' || body === null || Array.isArray(body)) return {}
  return Object.fromEntries(
    Object.entries(body as Row)
      .filter(([, value]) => value !== null && value !== undefined && typeof value !== 'object')
      .map(([field, value]) => [field, String(value)]),
  )
}
