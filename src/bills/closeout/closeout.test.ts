/*
 * Checks the closeout bills from the outside: how a project and its task are picked together, how
 * extraction lines are checked and added up, and what the titles say. `choosing` plays the part of
 * the two form fields on a plain record, so the links of several bills can go through the same
 * steps. Where a question, a card or a title is involved, the test awaits `stage` first, and `tap`
 * gives the answer to a question.
 */
import { stage } from '#tests/stage'
import { describe, expect, test } from 'vitest'
import { tap } from '#tests/roads/taps'
import type { BillKind, Shown } from '@/frames/bill'
import { linesOf } from '@/frames/form/rows/linesOf'
import { archivedTask, projectArchive, type ProjectArchive } from './archive/projectArchive'
import { Extraction, extraction, ExtractionLine } from './extraction/extraction'
import { extractedTask, extractionRow } from './extraction/extractionRow'
import { closedTask } from './productionClose'
import { projectAndTask, type TaskLink } from './projectAndTask'
import { auditedTask } from './reportAudit/auditedTask'
import { reportAudit } from './reportAudit/reportAudit'

type Entries = Record<string, string>

/**
 * `lake` has an old team beside the new one and `river` has none, which is what the business team
 * test turns on. Their ids, numbers and units differ, so leftovers of one can be told from what
 * the other brings.
 */
const lake = { id: 'lake', finalNo: 'XM1', signUnit: 'c1', teamName: 'new', oldTeamId: 'old' }
const river = { id: 'river', finalNo: 'XM2', signUnit: 'c2', teamName: 'new' }

/** A record whose project and task are chosen as the fields do it. */
function choosing<M>(link: TaskLink<M>, record: Entries = {}) {
  // The cast lets a record of plain strings serve for whichever bill the link was written for.
  const { project, task } = projectAndTask(record, link as unknown as TaskLink<Entries>)
  return {
    record,
    task,
    // Keeps to a fixed order: `accept` may refuse, and then the record stays untouched; otherwise
    // the id is set before `onPick` copies the rest.
    async pickProject(picked: { id?: string }) {
      if (project.accept && !(await project.accept(picked))) return
      record.projectId = picked.id ?? ''
      project.onPick(picked)
    },
    pickTask() {
      record[link.task] = 'survey'
      task.onPick({ id: 'survey', productTeam: 'makers' })
    },
  }
}

describe('a project, then one of its tasks', () => {
  const links = { auditedTask, closedTask, extractedTask } as Record<string, TaskLink<object>>

  test.each(Object.keys(links).flatMap(name => [[name, river] as const, [name, {}] as const]))(
    '%s: the task goes when the project becomes %o',
    async (name, next) => {
      const { record, task, pickProject, pickTask } = choosing(links[name]!)
      expect(task.locked).toBe('请先选择项目')
      await pickProject(lake)
      pickTask()
      expect(task.locked).toBe(false)
      // Looks at values and not at keys, because the links store the task and its team under
      // different names.
      expect(Object.values(record)).toEqual(expect.arrayContaining(['survey', 'makers']))
      await pickProject(next)
      // The pattern covers the first task, its team, and the number, unit and old team of `lake`.
      // Nothing that `river` brings matches it, so a single hit means that something old stayed
      // behind.
      expect(Object.values(record).filter(value => /survey|makers|XM1|c1|old/.test(value))).toEqual([])
    },
  )

  test('the business team is the old one where there is one', async () => {
    const { record, pickProject } = choosing(closedTask)
    await pickProject(lake)
    expect(record.teamName).toBe('old')
    await pickProject(river)
    expect(record.teamName).toBe('new')
  })

  test.each([
    ['another, declined', [river], '取消', ['lake', 'XM1', 'survey']],
    ['another', [river], '确定', ['river', 'XM2', '']],
    ['none', [{}], '', ['', '', 'survey']],
    ['none, then the same', [{}, lake], '', ['lake', 'XM1', 'survey']],
    ['none, then another', [{}, river], '确定', ['river', 'XM2', '']],
  ])('the archive’s project becomes %s', async (_, projects, answer, after) => {
    await stage(() => undefined)
    const { record, pickProject, pickTask } = choosing(archivedTask)
    await pickProject(lake)
    pickTask()
    // The pick waits for the answer to its question, so pick and tap must run together; awaiting
    // the pick first would block the tap. Just `river` gets a tap, since an empty pick and a
    // return to `lake` are expected to ask nothing.
    for (const project of projects) await Promise.all([pickProject(project), project === river && tap(answer)])
    expect([record.projectId, record.projectNo, record.businessName]).toEqual(after)
  })

  test('an archive draft that was saved with a task alone loses it to any project', async () => {
    await stage(() => undefined)
    // Starts from a task without a project. There is no earlier project to compare with, yet the
    // question still has to come.
    const { record, pickProject } = choosing(archivedTask, { projectId: '', businessName: 'survey' })
    await Promise.all([pickProject(river), tap('确定')])
    expect(record.businessName).toBe('')
  })
})

describe('the lines of an extraction', () => {
  // Begins with the defaults of a new line, so a test names just the fields that matter to it.
  const line = (taskId: string, feeTeamId: string, achievementsMoney = '') => ({
    ...new ExtractionLine(),
    ...{ projectId: 'lake', taskId, feeTeamId, achievementsMoney },
  })

  test.each([
    ['survey', 'A', '请勿选择重复的项目名称、任务名称以及费用所属团队！'],
    ['survey', 'B', '所选的费用所属团队需要一致！'],
    ['design', 'B', '所选的费用所属团队需要一致！'],
    ['design', 'A', false],
  ])('%s at the cost of %s', (task, team, verdict) =>
    expect(extractionRow(new Extraction()).check!(line(task, team), { others: [line('survey', 'A')] })).toBe(verdict),
  )

  test.each([
    [['0.10', '0.20'], 0.3],
    [['0.00'], 0],
    [[], ''],
  ])('%o add up to %o', (amounts, total) => {
    // The comparison is exact: 0.1 + 0.2 in plain floating-point numbers is 0.30000000000000004
    // and would fail. No lines give an empty string, while one line of 0.00 gives the number 0.
    const bill = new Extraction()
    const lines = amounts.map(amount => line('', '', amount))
    extractionRow(bill).onChange!(lines, { saved: [] })
    expect(bill.reimbursementAmount).toBe(total)
  })

  test('a card doesn’t take the fee team’s full name for its alias', async () => {
    await stage(() => undefined)
    const stored = { ...line('survey', 'A'), taskId_dictText: '监测', feeTeamId_dictText: '柯湾核算一组' }
    const card = linesOf(extractionRow(new Extraction()).fields!(stored))
    expect(card).toContainEqual(['业务名称', '监测'])
    // The stored text is the full name while the field is meant to show the alias, so this text
    // must not reach the card.
    expect(card).not.toContainEqual(['费用所属团队', '柯湾核算一组'])
  })
})

test('titles name what a bill has', async () => {
  await stage(() => undefined)
  // Later entries win in the spread, so a test can replace the fixed time and number as well as
  // add fields of its own.
  const titleOf = <M extends object>(kind: BillKind<M>, entries: Partial<Shown<M>>) =>
    kind.title!({ ...new kind.record!(), createTime: '2024-05-06 08:00:00', billNo: 'N1', ...entries }, 'draft')
  const project = { projectId: 'lake', projectId_dictText: '巢湖' }
  const task: Partial<Shown<ProjectArchive>> = { businessName: 'survey', businessName_dictText: '监测' }

  expect(await titleOf(reportAudit, {})).toBe('周敏-2024年05月06日-N1')
  expect(await titleOf(reportAudit, project)).toBe('巢湖 - 周敏-2024年05月06日-N1')
  // A project with an id but no text appears in the title as its id.
  expect(await titleOf(reportAudit, { projectId: '7' })).toBe('7 - 周敏-2024年05月06日-N1')
  expect(await titleOf(projectArchive, project)).toBe('项目存档申请单 - 巢湖 - 周敏 - 2024-05-06')
  expect(await titleOf(projectArchive, { ...project, ...task })).toBe(
    '项目存档申请单 - 巢湖 - 监测 - 周敏 - 2024-05-06',
  )
  // A total of 0 is falsy, so it drops out of the title just as an empty team does.
  expect(await titleOf(extraction, { reimbursementAmount: 0 })).toBe('周敏-2024-05-06')
  expect(await titleOf(extraction, { productTeam: '7', reimbursementAmount: 300.35 })).toBe(
    '7 - 周敏-2024-05-06 - 300.35',
  )
})
