/*
 * Drives the user's own page: switching departments and signing out. The harness holds or cuts
 * requests so that answers come late, in the wrong order or not at all. The tests then compare the
 * page, the storage and the server, which must agree on the user's last decision.
 */
import { openApp } from '#tests/openApp'
import { control, received, release } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getCurrentUserDeparts } from '@/api'
import { currentRoute, pressBack, storage } from '@/platform'
import { useStore, type UserInfo } from '@/store'

const button = (name: string) => screen.getByRole('button', { name, exact: true })
const says = (text: string) => expect.element(screen.getByText(text)).toBeVisible()

beforeEach(() => fetch(`${origin}/__reset`))

test('whoever has one department has nothing to choose', async () => {
  await openApp('/pages/mine/mine', 'zhoumin')
  await screen.getByText('切换部门').click()
  await says('暂无部门可选')
})

// Leaving the waiting message doesn't undo the request: once the held answer arrives, the new
// department is shown.
test('a switch that the user no longer waits for counts all the same', async () => {
  await openApp('/pages/mine/mine', 'linhao')
  await screen.getByText('切换部门').click()
  await control('hold', 'selectDepart')
  await button('经营管理中心').click()
  await says('切换中...')
  pressBack()
  await button('离开').click()
  await release('selectDepart')
  await expect.element(screen.getByRole('definition').last()).toHaveTextContent('经营管理中心')
})

test('another department is shown at once', async () => {
  await openApp('/pages/mine/mine', 'linhao')
  await says('水务设计所')
  await screen.getByText('切换部门').click()
  await button('经营管理中心').click()
  await says('切换部门成功')
  await expect.element(screen.getByRole('definition').last()).toHaveTextContent('经营管理中心')
})

// Two switches overlap: the first is held and left, the second succeeds, and only then is the
// first released. Its late answer must not bring back 经营管理中心.
test('the department chosen last counts, here and on the server, whichever answer comes last', async () => {
  await openApp('/pages/mine/mine', 'linhao')
  await screen.getByRole('button', { name: '切换部门' }).click()
  await control('hold', 'selectDepart')
  await button('经营管理中心').click()
  await says('切换中...')
  pressBack()
  await button('离开').click()
  await screen.getByRole('button', { name: '切换部门' }).click()
  await button('水务设计所').click()
  await says('切换部门成功')
  await release('selectDepart')
  const atServer = async () => (await getCurrentUserDeparts<{ orgCode: string }>()).result.orgCode
  const { orgCode } = useStore().userInfo as UserInfo & { orgCode: string }
  // Polled, because the server may need a moment until it holds the same department as the store.
  await expect.poll(atServer).toBe(orgCode)
  await expect.element(screen.getByRole('definition').last()).toHaveTextContent('水务设计所')
})

// The second value is the order for the harness; undefined leaves the call alone.
test.each([
  ['answered', undefined],
  ['cut', 'cut'],
])('signing out ends at the sign-in page when the call is %s', async (_, trouble) => {
  await openApp('/pages/mine/mine', 'hezhiyuan')
  // Loads the index list beforehand, so that its key is worth checking after the sign-out.
  await useStore().actionsSetIndexList()
  if (trouble) await control(trouble, 'auth/logout', { times: 2 })
  await button('退出登录').click()
  await button('确定').click()
  await expect.poll(currentRoute).toBe('/pages/login/login')
  // An absent key reads as an empty text, so this shows that all four are gone, even when the
  // server never answered.
  for (const key of ['ACCESS_TOKEN', 'userInfo', 'setButtonAuth', 'setIndexList']) expect(storage.get(key)).toBe('')
  await expect.poll(() => received('auth/logout')).not.toEqual([])
})

test('a sign-out that ends late leaves whoever has signed in again meanwhile', async () => {
  await openApp('/pages/mine/mine', 'hezhiyuan')
  await control('hold', 'auth/logout')
  await button('退出登录').click()
  await button('确定').click()
  // The sign-out must have reached the server before the token is replaced; otherwise the call
  // wouldn't be under way when the newer sign-in happens.
  await expect.poll(() => received('auth/logout')).toHaveLength(1)
  // Stands for another sign-in during the wait. The late end of the sign-out must leave this token
  // alone.
  storage.set('ACCESS_TOKEN', 'Bearer newer')
  await release('auth/logout')
  expect(storage.get('ACCESS_TOKEN')).toBe('Bearer newer')
})
