/*
 * Follows a withdrawal from the application through its approval to the payment, where one cashier
 * signs for the task. After that it must be gone from the other's list and still be there for the
 * one who took it; at the end the applicant finds it finished.
 */
import { openApp } from '../openApp'
import { origin } from '../world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { withMotion } from './slowLine'
import { button, fill, isAt, pick, says, tap } from './taps'

const lists = '/pages/synergy/synergy'

beforeEach(() => fetch(`${origin}/__reset`))
beforeEach(withMotion)

async function agree() {
  await screen
    .getByText(/周敏-TX/)
    .first()
    .click()
  await tap('同意')
  await tap('是')
  await isAt(lists)
}

test('a withdrawal is paid by the cashier who claims it first', async () => {
  await openApp('/pages/finance/ErpWithdrawMoneyForm', 'zhoumin')
  await pick('申请公司', '柯湾工程咨询有限公司')
  await fill('提现金额', '88')
  await fill('申请事由', '现场零星采购')
  await tap('保存并提交')
  await tap('确定')
  await says('提交成功')

  await openApp(lists, 'chenjianguo')
  await agree()

  await openApp(lists, 'wangfang')
  await button('签收').first().click()
  await says('是否签收该任务?')
  await tap('确定')
  await says(/请确认已查看详情/)
  await tap('确定')
  await says('签收成功')

  await openApp(lists, 'liujing')
  await says(/出纳付款/)
  // `elements()` doesn't wait. The line before makes sure that the list has been drawn, or zero
  // would also hold for an empty page.
  expect(screen.getByText(/周敏-TX/).elements()).toHaveLength(0)

  await openApp(lists, 'wangfang')
  await agree()

  await openApp(`${lists}?tabValue=3`, 'zhoumin')
  await screen
    .getByText(/周敏-TX/)
    .first()
    .click()
  await says('现场零星采购')
  await says('结束')
})
