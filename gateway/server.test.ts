/*
 * Checks the gateway itself over real HTTP: troubles put in its way, the record of calls, who may
 * read that record, tokens, the log, uploads and separate worlds. One server and one sign-in serve
 * all tests, and a reset before each empties the data and the record. Troubles are ordered either
 * directly through `gateway.control` or by a post to `/__control`, as a browser test would do it.
 */
import { mkdtempSync, readFileSync } from 'node:fs'
import { get } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { signIn } from './client'
import { startGateway, type Gateway } from './server'

const add = '/api/erp/tests/erpThing/add'
const list = '/api/erp/tests/erpThing/list'

let gateway: Gateway
let zhou: Awaited<ReturnType<typeof signIn>>

beforeAll(async () => {
  gateway = await startGateway()
  zhou = await signIn(gateway.origin, 'zhoumin')
})
beforeEach(() => gateway.reset())
afterAll(() => gateway.close())

const order = (...calls: { call: string; args?: unknown[] }[]) =>
  fetch(`${gateway.origin}/__control`, { method: 'POST', body: JSON.stringify(calls) })
const count = async () => (await zhou.get(list)).result.total

// Each trouble is used up by the one call it meets, so the steps depend on their order. A cut call
// never reaches the table and the count stays 0; a lost one is carried out before the connection
// drops, so the count is 1.
it('refuses, cuts or loses the next answer, and then works again', async () => {
  gateway.control.refuse('erpThing/add', { message: '额度不足' })
  expect(await zhou.post(add, {})).toMatchObject({ success: false, message: '额度不足', code: 500 })
  gateway.control.cut('erpThing/*')
  await expect(zhou.post(add, {})).rejects.toThrow()
  expect(await count(), 'nothing has happened').toBe(0)
  await order({ call: 'lose', args: ['erpThing/add'] })
  await expect(zhou.post(add, {})).rejects.toThrow()
  expect(await count(), 'only the answer is lost').toBe(1)
  expect(await zhou.post(add, {})).toMatchObject({ success: true })
})

it('shows what it received', async () => {
  await zhou.post(add, { name: '甲' })
  // The array must match in length too: calls from before the reset may not show up here.
  expect(gateway.received).toMatchObject([
    { method: 'POST', path: add, body: { name: '甲' }, headers: { 'client-id': 'app_erp' } },
  ])
  // The filter compares the end of the path. Requests under `/__` are not recorded themselves, so
  // asking does not add to the answer.
  const shown = await fetch(`${gateway.origin}/__received?path=erpThing/add`)
  expect(await shown.json()).toHaveLength(1)
})

it.each([
  ['its own site', { origin: 'http://localhost:5173' }, 200],
  ['a foreign site', { origin: 'https://elsewhere.example' }, 403],
  ['a picture on a foreign site', { 'sec-fetch-site': 'cross-site' }, 403],
  ['a foreign name for this machine', { host: 'elsewhere.example' }, 403],
])('answers %s that asks what it received', async (_, headers, status) => {
  // `get` from `node:http` sends the headers as given, Host among them, and only the status
  // matters here.
  const asked = new Promise(resolve => get(`${gateway.origin}/__received`, { headers }, got => resolve(got.statusCode)))
  expect(await asked).toBe(status)
})

it('keeps the passwords of bidding platforms in their bill alone', async () => {
  const accounts = '/api/erp/omc/platformaccount/erpOmcPlatformAccount'
  const { result: id } = await zhou.post(`${accounts}/add`, { dlm: 'kewan', mm: 'first', casmm: 'second' })
  // Must come before the next call, which becomes the last one received. Only the recorded copy is
  // masked; the table keeps what was sent.
  expect(gateway.received.at(-1)!.body).toEqual({ dlm: 'kewan', mm: '******', casmm: '******' })
  expect((await zhou.get(`${accounts}/queryById`, { id })).result).toMatchObject({ mm: 'first', casmm: 'second' })
})

it('logs method and path, and nothing that was typed', async () => {
  const log = join(mkdtempSync(join(tmpdir(), 'gateway-')), 'log')
  // The server reads the variable at each call, so setting it after the start is enough.
  vi.stubEnv('GATEWAY_LOG', log)
  await zhou.post(add, { password: 'secret' })
  await zhou.get(list, { name: '甲' })
  // Undone before the check, so that a failure does not leave later tests writing to this log.
  vi.unstubAllEnvs()
  expect(readFileSync(log, 'utf8')).toBe(`POST ${add}\nGET ${list}\n`)
})

it('lets nobody in without a token that holds', async () => {
  // A missing token still gives HTTP status 200; the refusal stands in the body as code 401.
  expect((await fetch(`${gateway.origin}/miniProgramGateway${list}`)).status).toBe(200)
  const lin = await signIn(gateway.origin, 'linhao')
  gateway.control.expire('linhao')
  expect(await lin.get(list)).toMatchObject({ success: false, code: 401 })
  expect(await zhou.get(list)).toMatchObject({ success: true })
})

it('keeps uploads and serves them again under their own name', async () => {
  const form = new FormData()
  form.set('file', new File(['内容'], '说明,一.txt', { type: 'text/plain' }))
  const base = `${gateway.origin}/miniProgramGateway/api/erpmng/sys/common`
  const sent = await fetch(`${base}/upload`, {
    method: 'POST',
    body: form,
    headers: { Authorization: `Bearer ${zhou.token}` },
  })
  const { success, message: path } = await sent.json()
  // The comma in the name has become `_`, and a number is added before the ending. The path comes
  // back in `message`.
  expect([success, path]).toEqual([true, expect.stringMatching(/^upload\/说明_一_\d+\.txt$/)])
  expect(await (await fetch(`${base}/static/${path}`)).text()).toBe('内容')
  // The lookup takes the stored name without its folder and gives it back without the number.
  expect((await zhou.get('/api/erpmng/sys/common/queryByFillName', { fillName: path.split('/')[1] })).result).toBe(
    '说明_一.txt',
  )
})

it('answers the address of a picture, whose `biz` stands in the form or, from a phone, in the address', async () => {
  const send = async (query: string, biz: Record<string, string>) => {
    const body = new FormData()
    for (const [name, value] of Object.entries({ ...biz, file: new File(['x'], 'a.png') })) body.set(name, value)
    const headers = { Authorization: `Bearer ${zhou.token}` }
    const url = `${gateway.origin}/miniProgramGateway/api/erpmng/sys/common/upload${query}`
    return (await (await fetch(url, { method: 'POST', body, headers })).json()).result
  }
  // Without `biz` the result is just the file's name; with it, from either place, it is a full
  // address that opens without a token.
  expect(await send('', {})).toBe('a.png')
  for (const address of [await send('', { biz: 'temp' }), await send('?biz=temp', {})])
    expect((await fetch(address)).status).toBe(200)
})

it('gives each world data of its own, and bears five thousand tasks', async () => {
  const other = await signIn(`${gateway.origin}/~other`, 'chenjianguo')
  gateway.world('other').control.tasks(5000, 'chenjianguo')
  const tasks = (person: typeof other) => person.get('/api/erpmng/act/task/list', { pageNo: 1, pageSize: 10 })
  expect((await tasks(other)).result.total).toBeGreaterThan(5000)
  // Needs a sign-in of its own, since each world keeps its own tokens. The first total counts all
  // tasks, although a page holds ten.
  expect((await tasks(await signIn(gateway.origin, 'chenjianguo'))).result.total).toBeLessThan(100)
})
