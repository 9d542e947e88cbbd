/*
 * Browser tests of the approval page, opened through openApproval with a made-up task and its
 * transitions. They cover which decisions are offered, agreeing, returning to an earlier node, and
 * a return that fails. The stage helpers steer the server's answers and record the requests, so
 * each test can compare what the user sees with what was sent. State is cleared before each test,
 * because recorded calls would otherwise carry over.
 */
import { h } from 'vue'
import { control, received, stage } from '#tests/stage'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { openApproval } from '@/frames/tasks'
import { currentRoute } from '@/platform'

const task = { row: { id: 'task-1', processInstanceId: 'process-1' }, node: { dataId: '7', isSubmit: '0' } }
/**
 * The two next nodes are there to show that agreeing sends both, joined as "a,b". The second
 * return node has the same name as the current task, which lets a later test show that the current
 * node is not offered as a target.
 */
const transitions = {
  transitionList: [{ nextnode: 'a' }, { nextnode: 'b' }],
  taskName: '财务审核',
  isRejectNode: 1,
  rejectNodeTask: [
    { NAME_: '部门负责人审批', TASK_DEF_KEY_: 'head' },
    { NAME_: '财务审核', TASK_DEF_KEY_: 'finance' },
  ],
}
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const opinion = screen.getByPlaceholder('请输入处理意见')
const decided = { body: { success: true, code: 200, message: '处理成功', result: null } }
const bodies = async (path: string) => (await received(path)).map(call => call.body)
const decisions = ['同意', '退回', '确认提交']
/**
 * Filters the decisions list, so names come back in that list's order and not in page order.
 * Expected arrays must keep to 同意, 退回, 确认提交.
 */
const offered = () => decisions.filter(name => button(name).elements().length)

beforeEach(async () => {
  await control('clear')
  await stage(() => h('p', '列表'))
})

// Each row gives a label, isSubmit, the options and the buttons expected. isSubmit "1" takes away
// the return, while the returns option takes away the agreement.
test.each([
  ['a task', '0', {}, ['同意', '退回']],
  ['a task at the applicant’s own node', '1', {}, ['同意']],
  ['a return', '0', { returns: true }, ['退回']],
])('offers for %s', async (_, isSubmit, options, names) => {
  openApproval({ ...task, node: { dataId: '7', isSubmit } }, transitions, options)
  // Polled because the page needs time to open and render after openApproval.
  await expect.poll(offered).toEqual(names)
})

test('agrees once and leads to the collaboration tab', async () => {
  // Although the command is called refuse, the body passed with it is the success answer held in
  // decided.
  await control('refuse', 'processNewComplete', decided)
  openApproval(task, transitions)
  await button('同意').click()
  await button('是').click()
  await expect.poll(currentRoute).toBe('/pages/synergy/synergy')
  // toMatchObject on a one-element array also fixes the number of calls, so a second submission
  // would fail here. No opinion was typed, yet the reason sent is 同意.
  expect(await bodies('processNewComplete')).toMatchObject([{ reason: '同意', nextnode: 'a,b', processModel: 1 }])
})

test('returns to an earlier node, which must be chosen and explained', async () => {
  await control('refuse', 'processNewComplete', decided)
  openApproval(task, transitions)
  // Ticking the box swaps the separate decisions for the single 确认提交 button.
  await screen.getByRole('checkbox').click()
  expect(offered()).toEqual(['确认提交'])
  await button('确认提交').click()
  // The node picker can carry the same words as the message, so the last match is the one tested.
  await expect.element(screen.getByText('请选择退回节点').last()).toBeVisible()

  await screen.getByRole('button', { name: /请选择退回节点/ }).click()
  expect(button('财务审核').elements()).toHaveLength(0)
  await button('部门负责人审批').click()
  await opinion.fill('请补充发票')
  await button('确认提交').click()
  await button('是').click()
  await expect.poll(currentRoute).toBe('/pages/synergy/synergy')
  const sent = { processModel: 3, rejectModelNode: 'head', reason: '请补充发票', nextnode: '' }
  // A return to a node uses the same request as agreeing, but with processModel 3 instead of 1,
  // the chosen node's key and an empty nextnode.
  expect((await bodies('processNewComplete')).at(-1)).toMatchObject(sent)
})

test('a return without an opinion is not sent; one that got no answer keeps what was written', async () => {
  openApproval(task, transitions, { returns: true })
  await button('退回').click()
  await button('是').click()
  await expect.element(screen.getByText('请输入处理意见')).toBeVisible()
  // The confirmation was tapped, so an empty list shows that the missing opinion stops the request
  // itself.
  expect(await bodies('rejectProcess')).toEqual([])

  // From here the request gets no answer. The page must stay open with the opinion kept and the
  // button usable, so that the user can try again without retyping.
  await control('cut', 'rejectProcess')
  await opinion.fill('请补充发票')
  await button('退回').click()
  await button('是').click()
  await expect.element(screen.getByText(/没有收到处理结果/)).toBeVisible()
  expect(currentRoute()).toBe('/pages/synergy/approval')
  await expect.element(opinion).toHaveValue('请补充发票')
  await expect.element(button('退回')).toBeEnabled()
})
