/*
 * Drives the page for changing a password in a real browser against a test server. Each test
 * starts from a reset server with zhoumin signed in, fills the three fields through change, and
 * compares what the page says with the requests the server received.
 */
import { openApp } from '#tests/openApp'
import { control, received } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { currentRoute } from '@/platform'

const fields = ['请输入旧密码', '请输入新密码', '请再次输入新密码']

/**
 * Texts are matched to the placeholders by position: old, new, new again. Fewer texts would leave
 * the later fields as they are.
 */
async function change(...texts: string[]) {
  for (const [index, text] of texts.entries()) await screen.getByPlaceholder(fields[index]!).fill(text)
  await screen.getByRole('button', { name: '确定' }).click()
}
const says = (text: string) => expect.element(screen.getByText(text)).toBeVisible()

beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  await openApp('/pages/login/forgetPassword', 'zhoumin')
})

test('nothing is sent before both new passwords agree; a refusal is told; a change ends at the sign-in page', async () => {
  await change('wrong', 'kovan_2027', 'kovan_2028')
  await says('两次输入的密码不一样!')
  // The old password is wrong here too, but the mismatch is found on the page, so no request may
  // have gone out.
  expect(await received('updatePassword')).toEqual([])

  await change('wrong', 'kovan_2027', 'kovan_2027')
  await says('旧密码输入错误！')
  await change('kovan.2026', 'kovan_2027', 'kovan_2027')
  await says('修改密码成功')
  expect((await received('updatePassword')).at(-1)!.body).toEqual({
    confirmpassword: 'kovan_2027',
    oldpassword: 'kovan.2026',
    password: 'kovan_2027',
    username: 'zhoumin',
  })
  // Polled, because the page is left some time after the message.
  await expect.poll(currentRoute).toBe('/pages/login/login')
})

test('without an answer the new password may count already, and the old one is not called wrong', async () => {
  const told = '没有收到修改结果，新密码可能已经生效，请用新密码登录'
  // The answer is lost, so the page can't know whether the server made the change.
  await control('lose', 'updatePassword')
  await change('kovan.2026', 'kovan_2027', 'kovan_2027')
  await says(told)
  await change('kovan.2026', 'kovan_2027', 'kovan_2027')
  // Waiting for the second request first matters: the message from the first try may still be
  // visible and would satisfy the next line too early.
  await expect.poll(async () => (await received('updatePassword')).length).toBe(2)
  await says(told)
  expect(screen.getByText('旧密码输入错误！').query()).toBeNull()
})
