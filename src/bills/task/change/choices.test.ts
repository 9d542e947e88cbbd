/*
 * Tests what choosing a task, team, category or template does to a change bill, with requests
 * answered by the test stage. Most cases go away from a value and back again: what the task or the
 * saved draft had must return, and what the user entered must stay. `form` builds the bill with
 * its choices, and `takeChoice` then picks as a field would.
 */
import { control, stage } from '#tests/stage'
import { effectScope, reactive } from 'vue'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { erpOmcProjectTaskFinalList } from '@/api'
import { need, type Envelope, type PageResult } from '@/api/request'
import { assign, type ChoiceOptions } from '@/fields'
import { takeChoice } from '@/fields/choice'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import { useChoices } from './choices'
import { handsOver, TaskChangeBill, taskChangeAtNode } from './taskChange'

// `void` keeps the stage out of the hook's result, since Vitest would call a returned function as
// a clean-up.
beforeEach(async () => void (await stage({ render: () => null })))

/**
 * No component surrounds `useChoices` here, so a scope of its own holds its effects and is stopped
 * when the test ends.
 */
function form(saved: Partial<TaskChangeBill> = {}) {
  const bill = reactive(Object.assign(new TaskChangeBill(), saved))
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  const choices = scope.run(() => useChoices(bill))!

  // Takes the first record that the query finds; a query without a match fails here, before
  // anything is chosen.
  async function choose(query: object) {
    const task = need(await erpOmcProjectTaskFinalList<PageResult<ProjectTaskRow>>(query)).records[0]!
    await takeChoice({ record: bill, name: 'taskId', options: choices.taskChoice }, { value: task.id, picked: task })
  }
  return { bill, choices, choose }
}

const running = (place: number) => ({ billNo: `XM20260091-${place}` })

// The first task brings 2 members and 6 steps, the next has no template. Steps, payments and the
// mark of an exchanged template must go, and the members shrink to the new leader's row.
test('nothing of the earlier task stays with the next', async () => {
  const { bill, choose } = form()
  await choose(running(1))
  expect([bill.distributionDtList.length, bill.progressVoList.length]).toEqual([2, 6])
  bill.isTemplateCancel = '1'

  await choose({ billNo: 'XM20260088-2' })
  expect(bill).toMatchObject({
    templateId: '',
    progressVoList: [],
    progressNodeVoList: [],
    isTemplateCancel: undefined,
  })
  expect(bill.distributionDtList).toMatchObject([{ projectMember: bill.projectLeading, isProjectLeading: true }])
  // The former team is taken anew with the task; one left from the first task could pass for a
  // hand-over.
  expect(handsOver(bill)).toBe(false)
})

test('what a category asks for is known with the choice, so that its fields push nothing away later', async () => {
  const { bill, choices, choose } = form()
  await choose(running(1))
  // Read straight after the choice, without polling: the choice itself has to wait for the
  // category.
  expect(choices.category.value).toHaveProperty('enableComplexity')
  const picked = { categoryCode: 'B0302', categoryName: '验收监测' }
  const options = choices.categoryChoice
  await takeChoice({ record: bill, name: 'categoryCode', options }, { value: picked.categoryCode, picked })
  expect(choices.category.value).toMatchObject({ testingAndInspection: '1' })
})

// The draft says that levels are enabled before its category has been read. The cut request makes
// the first call reject; the second must ask again, not repeat the failure.
test("whoever chooses a level waits for the category, and asks again when it didn't come", async () => {
  await control('cut', 'queryByCategoryCode')
  const { choices } = form({ id: 'draft', categoryCode: 'B0101', enableApprovalLevel: 1 })
  const levels = choices.category.value!.approvalLevelList as () => Promise<Envelope<object[]>>
  await expect(levels()).rejects.toThrow()
  expect((await levels()).result).toHaveLength(3)
})

test("the task's own team, and its own template, bring back what the task has", async () => {
  const { bill, choices, choose } = form()
  const { teamChoice, templateChoice } = choices
  // Hands over nothing but the id, so whatever else reaches the bill is brought by the choices.
  const pick = <Picked, Brought>(
    name: 'productTeam' | 'templateId',
    options: ChoiceOptions<Picked, Brought>,
    id: string,
  ) => takeChoice({ record: bill, name, options }, { value: id, picked: { id } as Picked })
  await choose(running(1))
  // A deep copy, because the choices go on changing the bill. JSON drops undefined entries, which
  // the later match therefore doesn't look at.
  const own = JSON.parse(JSON.stringify(bill)) as TaskChangeBill

  await pick('productTeam', teamChoice, 'another')
  // Another team knows neither the leader nor the members, so both are emptied until the task's
  // own team returns.
  expect([choices.isChangeProductTeam.value, bill.projectLeading, bill.distributionDtList]).toEqual([true, '', []])
  await pick('productTeam', teamChoice, own.productTeam)
  expect(choices.isChangeProductTeam.value).toBe(false)
  expect(bill).toMatchObject(own)

  await pick('templateId', templateChoice, 'another')
  expect([bill.isTemplateCancel, bill.progressNodeVoList[0]!.taskNodeId]).toEqual(['1', ''])
  await pick('templateId', templateChoice, own.templateId)
  expect(bill).toMatchObject({
    isTemplateCancel: undefined,
    progressVoList: own.progressVoList,
    progressNodeVoList: own.progressNodeVoList,
  })
})

test.each(['productTeam', 'templateId', 'categoryCode'] as const)(
  "a draft's own %s, chosen again, finds what was saved with it",
  async name => {
    const first = form()
    await first.choose(running(1))
    const { productTeam, progressNodeVoList: payments } = first.bill
    // The first draft differs from its task in fee, hours, payments and members, so bringing back
    // the task's values would fail. The second was saved in the middle of a hand-over, with no
    // template.
    const drafts: Partial<TaskChangeBill>[] = [
      { travelFee: '9999.00', standardHours: 7, progressNodeVoList: payments.slice(1), distributionDtList: [] },
      { oldProductTeam: productTeam, productTeam: 'new team', templateId: '', instruction: '请接手' },
    ]
    for (const entries of drafts) {
      const saved = JSON.parse(JSON.stringify({ ...first.bill, id: 'draft', ...entries })) as TaskChangeBill
      const { bill, choices } = form(saved)
      const { teamChoice, templateChoice, categoryChoice } = choices
      const options: object = { productTeam: teamChoice, templateId: templateChoice, categoryCode: categoryChoice }[
        name
      ]
      const { categoryName } = saved
      // Away and back. The picked record carries the id as `categoryCode` too, so that one shape
      // serves all three fields.
      for (const id of ['another', saved[name]])
        await takeChoice({ record: bill, name, options }, { value: id, picked: { id, categoryCode: id, categoryName } })
      expect(bill).toMatchObject(saved)
    }
  },
)

// Both fields are away at once before either returns, so the first to come back finds the other
// still changed. Two orders make sure that neither relies on being last.
test.each([
  ['team', 'category', 'team', 'category'],
  ['category', 'team', 'category', 'team'],
])("a draft's own team and category are both put right again: %s, %s, %s, %s", async (...order) => {
  const first = form()
  await first.choose(running(1))
  // The 7 hours are the draft's own, to be told from those the category would bring.
  const saved = JSON.parse(JSON.stringify({ ...first.bill, id: 'draft', standardHours: 7 })) as TaskChangeBill
  const { bill, choices } = form(saved)
  const { categoryName } = saved
  for (const [place, field] of order.entries()) {
    const name = field === 'team' ? 'productTeam' : 'categoryCode'
    const options: object = field === 'team' ? choices.teamChoice : choices.categoryChoice
    // Places 0 and 1 leave for 'another'; places 2 and 3 return to the saved value.
    const id = place < 2 ? 'another' : saved[name]
    await takeChoice({ record: bill, name, options }, { value: id, picked: { id, categoryCode: id, categoryName } })
  }
  expect(bill).toMatchObject(saved)
})

test('what was entered last stays with a draft when its own team is chosen again', async () => {
  const first = form()
  await first.choose({ billNo: 'XM20240101-1' })
  const { productTeam: tasksOwn, taskFile } = first.bill
  // The task must have a file, or the last expectation would hold even if the file were wrongly
  // brought in.
  expect(taskFile).toBeTruthy()
  // Opens a draft, moves to the `wrong` team, enters something there and returns to the team the
  // draft was saved with.
  const reopened = async (saved: Partial<TaskChangeBill>, wrong: string, entered: Partial<TaskChangeBill>) => {
    const { bill, choices } = form({ ...first.bill, id: 'draft', oldProductTeam: tasksOwn, ...saved })
    // Noted before the first pick, which overwrites it.
    const own = bill.productTeam
    const pick = (id: string) =>
      takeChoice({ record: bill, name: 'productTeam', options: choices.teamChoice }, { value: id, picked: { id } })
    await pick(wrong)
    assign(bill, entered)
    await pick(own)
    return bill
  }
  const entered = { instruction: '新说明', taskFile: 'new.pdf' }
  const bill = await reopened({ instruction: '旧说明', taskFile: 'old.pdf' }, 'another', entered)
  expect(bill).toMatchObject(entered)
  // The task's own team brings the task's file, which nobody has entered.
  const handedOver = { productTeam: 'new team', instruction: '请接手', taskFile: '' }
  expect(await reopened(handedOver, tasksOwn, {})).toMatchObject(handedOver)
})

// Here nothing was saved: the words, file and category were entered on a task just chosen. They
// survive the way there and back, while the level ends up empty beside that category and
// `executeDepart` is filled again with some text.
test('the category, words and files from before the hand-over survive its end', async () => {
  const { bill, choices, choose } = form()
  await choose(running(1))
  const { productTeam } = bill
  assign(bill, { categoryCode: 'B0102', instruction: '调整分工', taskFile: 'task/说明.pdf' })
  for (const id of ['another', productTeam])
    await takeChoice({ record: bill, name: 'productTeam', options: choices.teamChoice }, { value: id, picked: { id } })
  expect(bill).toMatchObject({ categoryCode: 'B0102', approvalLevel: '', executeDepart: expect.stringMatching(/./) })
  expect(bill).toMatchObject({ instruction: '调整分工', taskFile: 'task/说明.pdf' })
})

// Each of the three lists is refused in turn. The choice must reject with the server's own
// message, and not go through with a list missing.
test.each(['queryMemberList', 'queryTaskNodeList', 'queryPaymentList'])('no task without its %s', async list => {
  await control('refuse', list, { message: '系统繁忙' })
  await expect(form().choose(running(1))).rejects.toThrow('系统繁忙')
})

// Polled, because the answer may come after the choice is done. The second task must replace the
// first one's true with its own false.
test('each task that is priced by unit is asked for its settlement', async () => {
  const { choices, choose } = form()
  await choose(running(3))
  await expect.poll(() => choices.isHasProductTeam.value).toBe(true)
  await choose(running(2))
  await expect.poll(() => choices.isHasProductTeam.value).toBe(false)
})

// A refused member list becomes rows of the form's own in one case: the task changes teams and has
// no template. With a template, or within the same team, the refusal comes through as it is, which
// is no array.
test.each([
  ['2', '', true],
  ['2', 'm', false],
  ['1', '', false],
])('refused members of a task that goes from team 1 to %s with the template "%s"', async (team, templateId, isNone) => {
  const bill = Object.assign(new TaskChangeBill(), { oldProductTeam: '1', productTeam: team, templateId })
  await control('refuse', 'erpOmcTaskDistributionDt/list')
  const answer = await taskChangeAtNode.lists!.distributionDtList!('7', Promise.resolve(bill))
  expect(Array.isArray(answer)).toBe(isNone)
})
