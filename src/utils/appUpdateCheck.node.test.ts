/*
 * Checks which server records `getServerNo` passes on as an update for an installed version 101,
 * and when it speaks to the user. `check` queues the server's answer and returns what the callback
 * was given, or undefined if it was never called.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { http, toast } from '@/platform'
import { getServerNo } from './appUpdateCheck'

vi.mock('@/platform', () => ({
  http: vi.fn(),
  toast: vi.fn(async () => {}),
  settings: { gatewayOrigin: 'https://gateway.test' },
  storage: { get: () => '' },
  system: { platform: 'ios' },
}))

// Clears the recorded calls, so that one test's toast or query is not counted in the next.
beforeEach(() => vi.clearAllMocks())

const offered = { version: '1.2.0', versionCode: '102', downloadUrl: 'app/1.2.0.apk' }

async function check(records: object[], prompt = false) {
  vi.mocked(http).mockResolvedValueOnce({ status: 200, data: { code: 200, success: true, result: { records } } })
  const found = vi.fn()
  await getServerNo({ versionCode: 101, versionName: '1.1.0' }, prompt, found)
  return found.mock.lastCall?.[0] as unknown
}

// An explicit `updateType` wins over `forceUpdate`, which decides only when no type is given.
test.each([
  [{}, 'solicit'],
  [{ forceUpdate: true }, 'forcibly'],
  [{ forceUpdate: true, updateType: 'solicit' }, 'solicit'],
])('a newer version %j is offered as %s', async (fields, updateType) => {
  expect(await check([{ ...offered, ...fields }])).toMatchObject({
    versionName: '1.2.0',
    downloadUrl: 'https://gateway.test/miniProgramGateway/api/erpmng/sys/common/static/app/1.2.0.apk',
    updateType,
  })
  expect(vi.mocked(http).mock.lastCall![0].query).toEqual({ adaptEquipment: '2' })
})

// None of these codes counts as a number above 101, and `forceUpdate` doesn't change that.
test.each([undefined, null, '', '0.9.0'])('a version with the code %j is not newer', async versionCode => {
  expect(await check([{ ...offered, versionCode, forceUpdate: true }])).toBeUndefined()
})

test('only who asked by hand hears that there is no newer version', async () => {
  const same = { ...offered, versionCode: 101 }
  // The same code and an empty list are both silent without `prompt`.
  expect([await check([same]), await check([])]).toEqual([undefined, undefined])
  expect(toast).not.toHaveBeenCalled()
  await check([same], true)
  expect(toast).toHaveBeenCalledWith('暂无新版本')
})

test('a failed check ends quietly', async () => {
  vi.mocked(http).mockRejectedValueOnce(new Error('offline'))
  const found = vi.fn()
  // Even with `prompt` set, the rejected request must not reach the caller: the await would throw
  // here.
  await getServerNo({ versionCode: 101, versionName: '1.1.0' }, true, found)
  expect(found).not.toHaveBeenCalled()
})
