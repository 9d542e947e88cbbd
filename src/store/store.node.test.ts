/*
 * Runs the real store against a replaced platform: storage is a map in memory, and each request
 * takes the next answer queued with `answer`. The tests follow what a load leaves in the store and
 * in storage, and what signing out or changing the user takes away. Answers must be queued in the
 * order in which the store asks.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { http, storage } from '@/platform'
import { $hasPerm } from '@/utils/permissions'
import { useStore, type SelectedPerson, type UserInfo } from '.'

// Vitest moves this call above the imports, so the map has to be created inside the factory. A
// missing key reads as an empty string, which is what the sign-out test expects.
vi.mock('@/platform', () => {
  const kept = new Map<string, unknown>()
  return {
    http: vi.fn(),
    settings: {},
    storage: {
      get: (key: string) => kept.get(key) ?? '',
      set: (key: string, value: unknown) => void kept.set(key, value),
      remove: (key: string) => void kept.delete(key),
    },
  }
})

const zhou = { id: '1', realname: '周明' } as UserInfo
const lin = { id: '2', realname: '林悦' } as UserInfo

// The map outlives each test, so it is emptied by hand. This comes before the new pinia, as a
// fresh store reads its user from storage.
beforeEach(() => {
  for (const key of ['userInfo', 'setButtonAuth', 'setIndexList', 'getDictItemsCode']) storage.remove(key)
  storage.set('ACCESS_TOKEN', 'Bearer 1')
  vi.mocked(http).mockReset()
  setActivePinia(createPinia())
})

const answer = (result: unknown, success = true) =>
  vi.mocked(http).mockResolvedValueOnce({ status: 200, data: { code: success ? 200 : 500, success, result } })
const rights = { appMenu: [{ text: '常用' }], buttonAuth: [{ action: 'erpMaterial:edit' }] }

test('the menu load grants its buttons, and a refused or empty one leaves them as they were', async () => {
  const store = useStore()
  expect([$hasPerm('erpMaterial:edit'), $hasPerm('')]).toEqual([false, true])
  answer(rights)
  expect((await store.actionsSetIndexList())?.result.appMenu).toEqual(rights.appMenu)
  // First a refusal, then a success without a result: both return before anything is written, so
  // the earlier rights stay.
  for (const success of [false, true]) {
    answer(null, success)
    expect(await store.actionsSetIndexList()).toBeUndefined()
  }
  expect(store.indexList).toEqual(rights.appMenu)
  expect([$hasPerm('erpMaterial:edit'), $hasPerm('erpMaterial:Edit')]).toEqual([true, false])
})

test.each([
  ['signing out', () => useStore().forgetUser(), false],
  ['another user', () => useStore().setUserInfo(lin), false],
  ['the same user in another department', () => useStore().setUserInfo({ ...zhou, deptId: '9' }), true],
])('rights after %s', async (_, change, kept) => {
  const store = useStore()
  // The first user must be set before the rights are loaded: the store starts without an id, so
  // this call itself forgets rights.
  await store.setUserInfo(zhou)
  answer(rights)
  await store.actionsSetIndexList()
  await change()
  expect($hasPerm('erpMaterial:edit')).toBe(kept)
  // `+kept` turns true into 1 and false into 0, matching the one menu group and one button in
  // `rights`.
  expect([store.buttonAuth.length, store.indexList.length, !!storage.get('setIndexList')]).toEqual([+kept, +kept, kept])
})

test('rights that arrive after the sign-out are dropped', async () => {
  const store = useStore()
  answer(rights)
  // Not awaited: the load has already noted the token `Bearer 1` when the sign-out removes it. The
  // tokens then differ, and the answer is dropped.
  const load = store.actionsSetIndexList()
  store.forgetUser()
  await load
  expect($hasPerm('erpMaterial:edit')).toBe(false)
  expect([storage.get('userInfo'), storage.get('ACCESS_TOKEN')]).toEqual(['', ''])
})

test('a dictionary load replaces the whole cache', async () => {
  const store = useStore()
  answer({ sex: [], year: [] })
  await store.getDictItemsFromCache()
  // Without `year`, so a merge with the first answer would show.
  answer({ sex: [] })
  await store.getDictItemsFromCache()
  expect(storage.get('getDictItemsCode')).toEqual({ sex: [] })
})

test('a menu entry without a visible child is hidden; an empty menu fails', async () => {
  const store = useStore()
  // Any truthy `hidden` counts, so `true` and `1` hide the first entry. The `0` keeps the second
  // one visible, and the third has no children to judge by.
  const menu = [{ children: [{ hidden: true }, { hidden: 1 }] }, { children: [{ hidden: true }, { hidden: 0 }] }, {}]
  answer({ menu, auth: [], allAuth: [] })
  await store.GetPermissionList()
  expect(store.permissionList.map(entry => !!entry.hidden)).toEqual([true, false, false])

  answer({ menu: [], auth: [{ action: 'a' }], allAuth: [] })
  await expect(store.GetPermissionList()).rejects.toThrow('getPermissionList: permissions must be a non-null array !')
  // The button rights are stored before the menu is checked, so they are there although the call
  // fails.
  expect(storage.get('LOGIN_USER_BUTTON_AUTH')).toEqual([{ action: 'a' }])
})

test('only who must fill in hours is asked for last week', async () => {
  const store = useStore()
  answer({ type: 'white' })
  expect(await store.checkMustFillHours()).toBeUndefined()
  // One request only: for `white` the store stops before asking for the status.
  expect(http).toHaveBeenCalledTimes(1)

  answer({ type: 'black' })
  answer({ lastWeek: 'no' })
  expect(await store.checkMustFillHours()).toEqual({ lastWeek: 'no' })
  expect(vi.mocked(http).mock.lastCall![0].query).toEqual({ thisWeek: 'fill_in' })
})

test('choosing nobody clears the chosen persons', async () => {
  const store = useStore()
  const persons = [{ empId: '1' }, { empId: '2' }] as SelectedPerson[]
  for (const nobody of ['', [], undefined] as const) {
    // Filled again in each round, so that every kind of "nobody" has something to clear.
    await store.actionsSetSelectPerson(persons)
    expect(store.selectPerson).toEqual(persons)
    await store.actionsSetSelectPerson(nobody as '')
    expect(store.selectPerson).toEqual([])
  }
})
