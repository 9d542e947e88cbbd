/*
 * Checks how the gateway wrappers turn an HTTP answer into a value, a message to the user or a
 * sign-out. The platform is replaced by mocks: a test queues what `http` gives back, calls a
 * wrapper, then looks at the toasts, the relaunch and the stored token. The tests share one token
 * store and one hand-driven clock. The clock matters because `./request` remembers between calls
 * when it last reported a lost connection.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { http, relaunch, storage, toast } from '@/platform'
import { getList } from './endpoint'
import { FailedCall, need, rawRequest, Refusal, request } from './request'

// Vitest lifts this call above the imports, so the factory builds what it needs inside itself.
// `settings` must be there from the start, since `./request` puts its base URL together while it
// loads.
vi.mock('@/platform', () => {
  // Lives as long as the file does; between tests only the token is set afresh.
  const kept = new Map<string, string>()
  return {
    http: vi.fn(),
    relaunch: vi.fn(),
    toast: vi.fn(async () => {}),
    settings: { gatewayOrigin: 'https://gateway.test', previewOrigin: 'https://gateway.test' },
    storage: {
      // A missing key reads as an empty string, which is what the tests below compare with after a
      // sign-out.
      get: (key: string) => kept.get(key) ?? '',
      set: (key: string, value: string) => void kept.set(key, value),
      remove: (key: string) => void kept.delete(key),
    },
  }
})

/**
 * Must equal the `EXPIRED` text in `./request` character by character, because the wrappers
 * recognise a lost session by comparing the message.
 */
const LOST = 'Token失效，请重新登录'
const OFFLINE = '网络异常，请稍后重试'

/** Longer than what counts as failing together. */
const LATER = 2000
let clock = 0
// Time stands still unless a test adds to `clock`. `vi.clearAllMocks` forgets calls but leaves
// this implementation in place.
vi.spyOn(performance, 'now').mockImplementation(() => clock)

beforeEach(() => {
  // The time of the last offline message outlives a test. Moving on by 2000 ms, past the 1000 ms
  // window, keeps one test from silencing the next.
  clock += LATER
  vi.clearAllMocks()
  storage.set('ACCESS_TOKEN', 'Bearer old')
})

/**
 * Serves a single call; a second one needs its own answer.
 */
const answer = (status: number, data?: unknown) => vi.mocked(http).mockResolvedValueOnce({ status, data })
const shown = () => vi.mocked(toast).mock.calls.map(([text]) => text)

// The first three expected values belong to `request`, the last three to `rawRequest`. Under HTTP
// 200 the raw wrapper passes everything on, even code 401. A lost session signs out without a
// toast, except that `request` shows `msg` when a 401 carries code 1005. A bare list under
// `request` counts as no proper answer and gets the offline text.
test.each([
  // status, body, through the screened wrapper: passes, shown, signed out; through the raw one
  [200, { code: 200, success: true }, 'passes', [], false, 'passes', [], false],
  [200, { code: '0', success: true }, 'passes', [], false, 'passes', [], false],
  [200, { code: 500, success: false, message: '单据已提交' }, 'passes', [], false, 'passes', [], false],
  [200, { code: 500, message: LOST }, 'fails', [], true, 'passes', [], false],
  [200, { code: '401', message: '?' }, 'fails', [], true, 'passes', [], false],
  [200, { code: 403, message: '没有权限' }, 'fails', ['没有权限'], false, 'passes', [], false],
  [200, [{ id: '1' }], 'fails', [OFFLINE], false, 'passes', [], false],
  [401, { code: '1005', msg: '账号在别处登录' }, 'fails', ['账号在别处登录'], true, 'fails', [], true],
  [500, { message: LOST }, 'fails', [], true, 'fails', [], true],
  [502, { message: '服务不可用' }, 'fails', ['服务不可用'], false, 'fails', ['服务不可用'], false],
  [502, '<html>', 'fails', [OFFLINE], false, 'fails', [OFFLINE], false],
])('answer %s %j', async (status, body, ...expected) => {
  const seen: unknown[] = []
  for (const wrapper of [request, rawRequest]) {
    // Both wrappers start from the same state: the first may have shown a toast and removed the
    // token.
    vi.clearAllMocks()
    storage.set('ACCESS_TOKEN', 'Bearer old')
    answer(status, body)
    const outcome = await wrapper.get('/a').then(
      got => (expect(got).toEqual(body), 'passes'),
      (error: FailedCall) => (expect(error.body).toEqual(body), 'fails'),
    )
    const signedOut = vi.mocked(relaunch).mock.calls.some(([url]) => url === '/pages/login/login')
    expect(storage.get('ACCESS_TOKEN')).toBe(signedOut ? '' : 'Bearer old')
    seen.push(outcome, shown(), signedOut)
    // Without this step the row with `<html>` would show its offline text for `request` only, as
    // `rawRequest` would fall into the same 1000 ms.
    clock += LATER
  }
  expect(seen).toEqual(expected)
})

// A body that is an object means the server itself has spoken, so nothing is in doubt, except with
// 502 and 504, where doubt remains whatever the body. A 401 is ruled out first, which is why it
// gives false even without a body.
test.each([
  [0, undefined, true],
  [500, '<html>', true],
  [500, { message: '金额有误' }, false],
  [502, { message: '服务不可用' }, true],
  [504, { message: '网关超时' }, true],
  [200, { code: 403 }, false],
  [401, undefined, false],
])('after %s %j the server may have acted: %s', (status, body, mayHaveActed) =>
  expect(new FailedCall(status, body).mayHaveActed).toBe(mayHaveActed),
)

test('a late refusal of an old token leaves a new sign-in alone', async () => {
  // A placeholder until the promise below is made; its executor runs at once and puts the real
  // `resolve` here.
  let refuse = (_: { status: number; data: unknown }) => {}
  vi.mocked(http).mockReturnValueOnce(new Promise(resolve => (refuse = resolve)))
  // `send` reads the token as the call starts, so this call carries the old one. Storing the new
  // token before this line would defeat the test.
  const call = request.get('/slow')
  storage.set('ACCESS_TOKEN', 'Bearer new')
  refuse({ status: 200, data: { code: 401 } })

  // The call still fails; only the sign-out is skipped, because the stored token is no longer the
  // one that was sent.
  await expect(call).rejects.toBeInstanceOf(FailedCall)
  expect(storage.get('ACCESS_TOKEN')).toBe('Bearer new')
  expect(relaunch).not.toHaveBeenCalled()
})

test('calls that fail together without an answer say so once, and a later one again', async () => {
  // Rejects every call from here on, not just one, since four are made in this test.
  vi.mocked(http).mockRejectedValue(new Error('offline'))
  const calls = await Promise.allSettled([request.get('/a'), request.post('/b', {}), rawRequest.get('/c')])
  expect(shown()).toEqual([OFFLINE])
  // A rejected `http` becomes status 0 without a body, which leaves open whether the server acted.
  expect(calls.map(call => call.status === 'rejected' && (call.reason as FailedCall).mayHaveActed)).toEqual([
    true,
    true,
    true,
  ])

  clock += LATER
  await request.get('/a').catch(() => {})
  expect(shown()).toEqual([OFFLINE, OFFLINE])
})

test('a refusal without a word gets one', async () => {
  // Code 500 with `success` false is handed to the caller and not thrown, so an empty message is
  // filled in on the way.
  answer(200, { code: 500, success: false, message: null })
  expect(await request.get('/a')).toMatchObject({ success: false, message: '操作失败！' })
})

// Query values become strings, so 1 turns into '1'. Null and undefined are dropped, while an empty
// string is still sent. A path without a leading slash gets one.
test('data travel in the query of a GET and a DELETE, else in the body', async () => {
  vi.mocked(http).mockResolvedValue({ status: 200, data: { code: 200 } })
  await request.get('/list', { pageNo: 1, name: '', team: undefined, year: null })
  await request.delete('draft/delete', { id: '7' })
  await request.put('/edit', { id: '7', rows: [] })

  const headers = { 'client-id': 'app_erp', Authorization: 'Bearer old' }
  const base = 'https://gateway.test/miniProgramGateway'
  // `toEqual` overlooks keys that are undefined, so the unused `query` or `body` needn't be
  // listed.
  expect(vi.mocked(http).mock.calls.map(([call]) => call)).toEqual([
    { method: 'GET', url: `${base}/list`, headers, query: { pageNo: '1', name: '' } },
    { method: 'DELETE', url: `${base}/draft/delete`, headers, query: { id: '7' } },
    { method: 'PUT', url: `${base}/edit`, headers, body: { id: '7', rows: [] } },
  ])
})

test('need answers the result, or throws what the server said', () => {
  expect(need({ success: true, result: 'B-1' })).toBe('B-1')
  expect(() => need({ success: false, result: '', message: '单号已用完' })).toThrow(new Refusal('单号已用完'))
})

// A list endpoint can't use the screened wrapper, which rejects an array. Null counts as no rows,
// and an envelope that refuses becomes a `Refusal`, not an empty list.
test('an endpoint of bare lists answers a list, or throws its refusal', async () => {
  const rowsAfter = (data: unknown) => {
    vi.mocked(http).mockResolvedValueOnce({ status: 200, data })
    return getList('/rows')()
  }
  expect(await rowsAfter([1])).toEqual([1])
  expect(await rowsAfter(null)).toEqual([])
  await expect(rowsAfter({ success: false, code: 500, message: '不行' })).rejects.toThrow(Refusal)
})
