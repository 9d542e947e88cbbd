import dayjs from 'dayjs'
import { isOf } from './isOf'
import type { Db } from './db'
import type { Workflow } from './workflow'

/**
 * Sends sample bills on their way. A bill's `stage` says how far it has come: the number of nodes that have agreed,
 * "returned", or "done". Without one it is a draft.
 */
export function startSamples(db: Db, workflow: Workflow) {
  // Ids are looked up over all tables, so all of them must be there first.
  for (const table of db.tables()) void table.rows
  for (const bill of workflow.areas.bills)
    for (const row of db.table(bill.path).rows.toReversed()) {
      if (!isOf(bill, row)) continue
      const { stage } = row
      delete row.stage
      row.bpmStatus ??= '1'
      if (stage === undefined) continue
      const applicant = workflow.applicantOf(row).username
      row.createBy ??= applicant
      let at = dayjs(row.createTime)
      const later = () => {
        const next = at.add(47, 'minute')
        if (next.isBefore(dayjs())) at = next
        return at.format('YYYY-MM-DD HH:mm:ss')
      }
      const process = workflow.start({ id: row.id, flowCode: [bill.flow].flat()[0] }, applicant, later())
      const decide = (how: 'complete' | 'reject', reason: string) => {
        const task = workflow.tasks.find(one => one.process === process && !one.endTime)
        if (!task) return false
        if (!task.assignee) workflow.claim(task.id, task.candidates[0])
        workflow[how](
          { taskId: task.id, reason, processModel: 1, nextnode: '', rejectModelNode: '', fileList: '[]' },
          task.assignee,
          later(),
        )
        return true
      }
      for (let step = 0; stage === 'done' || step < stage; step++) if (!decide('complete', '同意')) break
      if (stage === 'returned') decide('reject', '请补充附件后重新提交。')
    }
}
