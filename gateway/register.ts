/*
 * Makes a register's handlers from its table's name. A record goes from 0 by `submit` to 1 and by
 * `audit` to 2; `overrule` and `counterTrial` take it back to 0. The handlers for existing records
 * look the record up and check its state before they change anything.
 */
import { refuse, say } from './answers'
import type { Call, Fields, Handler, Row } from './area'

// The supplier and material registers know no workflow: their records pass audit states of their own.

export const auditStates = { 0: '待提交', 1: '审核中', 2: '已审核' }

/**
 * The query's id wins over the body's, so one lookup serves calls with and without a body.
 */
export const recordOf = (table: string, { db, query, body }: Call): Row =>
  db.table(table).get(query.id ?? body?.id) ?? refuse('未找到对应数据！')

/**
 * `Number` lets a state kept as text, such as '1', pass for 1.
 */
export function needState(record: Row, state: 0 | 1 | 2) {
  if (Number(record.auditStatus) !== state) refuse(`只有${auditStates[state]}的数据才能执行此操作！`)
}

interface Register {
  /** What the server writes into a new record. */
  own: (call: Call) => Fields
  /** Records that can be changed whatever their state. */
  staysOpen?: (record: Row) => boolean
}

export function registerRoutes(table: string, { own, staysOpen }: Register): Record<string, Handler> {
  const move = (from: 0 | 1 | 2, to: number, message: string) => (call: Call) => {
    const record = recordOf(table, call)
    needState(record, from)
    record.auditStatus = to
    return say(message)
  }
  return {
    // Later spreads win: the register's own fields replace what was sent, and no caller can choose
    // the id or the first state.
    [`POST ${table}/add`]: call =>
      say('添加成功！', call.db.table(table).add({ ...call.body, ...own(call), id: undefined, auditStatus: 0 })),
    [`PUT ${table}/edit`]: call => {
      const record = recordOf(table, call)
      if (!staysOpen?.(record)) needState(record, 0)
      // The state is put back over the body's, so an edit cannot move a record through its audit.
      call.db.table(table).edit(record.id, { ...call.body, auditStatus: record.auditStatus })
      return say('编辑成功！')
    },
    [`DELETE ${table}/delete`]: call => {
      const record = recordOf(table, call)
      needState(record, 0)
      call.db.table(table).remove(record.id)
      return say('删除成功！')
    },
    [`GET ${table}/submit`]: move(0, 1, '提交成功！'),
    [`GET ${table}/audit`]: move(1, 2, '审核成功！'),
    [`GET ${table}/overrule`]: move(1, 0, '驳回成功！'),
    [`GET ${table}/counterTrial`]: move(2, 0, '反审核成功！'),
  }
}
