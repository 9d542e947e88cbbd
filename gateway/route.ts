/*
 * Finds a handler by path, then by method, and runs it: a text names a verb for `perform`, a
 * function is called directly. Besides the areas' routes, paths under the tests' prefix get a set
 * of verbs made up for each call.
 */
import { Answer } from './answers'
import type { Call, Table } from './area'
import { inventions } from './db'
import { endpoints, perform } from './verbs'

const ofInventions: Table['verbs'] = {
  add: 'add',
  edit: 'edit',
  delete: 'delete',
  getBillNo: 'number',
  gainBillNo: 'number',
  queryById: 'record',
  queryByIds: 'records',
  list: 'page',
  allList: 'list',
  listAll: 'list',
  queryByBillId: 'list',
}

const unknown = (status: number, message: string) =>
  new Answer({ success: false, code: status, message, result: null }, undefined, status)

/** Hands a call to what an area has declared for it. Nothing else is served. */
export function route(call: Call) {
  const { method, path } = call
  // What precedes the last slash is the table's path: "/api/erp/tests/x/add" belongs to
  // "/api/erp/tests/x".
  const invented = path.startsWith(inventions) ? endpoints(path.slice(0, path.lastIndexOf('/')), ofInventions) : []
  const served = [...Object.entries(call.workflow.areas.routes), ...invented]
    .map(([key, serve]) => ({ method: key.split(' ')[0], pattern: key.split(' ')[1], serve }))
    .filter(({ pattern }) => pattern === path || (pattern.endsWith('*') && path.startsWith(pattern.slice(0, -1))))
  if (!served.length) return unknown(404, `No area declares ${path}`)

  // The method is compared only now, so that a known path with a wrong method gives 405 and not
  // 404.
  const found = served.find(one => one.method === method)
  if (!found) return unknown(405, `${path} takes ${served.map(one => one.method).join(' or ')}, not ${method}`)
  const { pattern, serve } = found
  const rest = pattern === path ? '' : decodeURIComponent(path.slice(pattern.length - 1))
  return typeof serve === 'string' ? perform(serve, call) : serve({ ...call, rest })
}
