/*
 * Has a report's engineer enter two audit fees, the reasoning behind them and the team that bears
 * them, and expects the fees and the reasoning on the detail page that follows. The gateway's
 * `__ways` list tells which node and user lead to the engineer's page. The report is brought there
 * before the app opens and its tasks are fetched.
 */
import { openApp } from '../openApp'
import { control } from '../stage'
import { origin } from '../world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import type { Way } from '#gateway/ways'
import { taskList } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import { openTask, type TaskListItem } from '@/frames/tasks'
import { getUserInfo } from '@/store'
import { isAt, pick, says, tap } from './taps'

const detail = '/pages/synergy/ErpReportAuditForm'

beforeEach(() => fetch(`${origin}/__reset`))

test('what a review costs, and why, is there for whoever approves it', async () => {
  const ways: Way[] = await (await fetch(`${origin}/__ways`)).json()
  const way = ways.find(({ page }) => page === `${detail}EngineerBack`)
  if (way?.by !== 'to-do') return expect.fail('No report waits for its engineer')
  await control('bring', way.id, way.node)
  await openApp('/pages/mine/mine', way.user)
  const tasks = need(await taskList<PageResult<TaskListItem>>({ pageSize: -1, userName: getUserInfo().username }))
  await openTask(
    rowsOf(tasks).find(task => task.processInstanceId === way.process)!,
    '待办',
  )

  await screen.getByLabelText('二审审核费').first().fill('1234.5')
  await screen.getByLabelText('二审审核费计算过程').fill('按一期的八成')
  // A fee of zero is a value, not a blank: the detail page must show it as 0.00.
  await screen.getByLabelText('三审审核费').first().fill('0')
  await pick('费用所属团队', '环境咨询核算一组')
  await tap('提交审核')
  await isAt(detail)
  for (const text of ['1234.50', '按一期的八成', '0.00']) await says(text)
})
