/*
 * Runs `http` and `upload` against a test server that can be told to misbehave. `order` posts such
 * an instruction to `/__control` before the call that is to meet it, and `/__received` gives back
 * what the server was sent. The tests tell three endings apart: a status, no answer, and a
 * cancelled upload.
 */
import { origin } from '#tests/world'
import { expect, test } from 'vitest'
import { BadStatus, http, NoAnswer } from '../network/http'
import { upload } from './upload'

const gateway = `${origin}/miniProgramGateway`
const dictionary = '/api/erpmng/sys/dict/getDictItems/sex'
const order = (call: string, ...args: unknown[]) =>
  http({ method: 'POST', url: `${origin}/__control`, body: { call, args } })

test('a refusal is an answer, silence is not', async () => {
  await order('refuse', dictionary, { status: 502, message: '维护中' })
  const refused = await http({ method: 'GET', url: gateway + dictionary })
  expect(refused).toMatchObject({ status: 502, data: { message: '维护中' } })

  // A browser tries once more by itself when a connection that it has used before breaks.
  await order('cut', dictionary, { times: 2 })
  await expect(http({ method: 'GET', url: gateway + dictionary })).rejects.toThrow(NoAnswer)

  // With 50 ms in place of the default 60,000 the held call is aborted while the test waits.
  await order('hold', dictionary)
  await expect(http({ method: 'GET', url: gateway + dictionary, timeout: 50 })).rejects.toThrow(NoAnswer)
})

test('the query arrives as it was given, beside one that the address has already', async () => {
  const query = { name: '*张 三&+%*', order: 'desc' }
  await http({ method: 'GET', url: `${gateway}/api/erpmng/sys/user/list?pageNo=1`, query })
  // The address has a `?` already, so the query is joined with `&`; its space, `&`, `+` and `%`
  // must survive the encoding.
  const { data } = await http({ method: 'GET', url: `${origin}/__received`, query: { path: 'sys/user/list' } })
  expect(data).toMatchObject([{ query: { ...query, pageNo: '1' } }])
})

const file = { name: '报价 单.pdf', size: 200_000, type: 'application/pdf', blob: new Blob([new Uint8Array(200_000)]) }

test('uploads a file with its progress, and tells a refusal from a cancelled upload', async () => {
  const { signIn } = await import('#gateway/client')
  const { samplePeople } = await import('#gateway/people')
  const { token } = await signIn(origin, samplePeople[0]![0])
  const shares: number[] = []
  const options = { url: `${gateway}/api/erpmng/sys/common/upload`, headers: { Authorization: `Bearer ${token}` } }

  const answer = await upload(file, { ...options, onProgress: share => shares.push(share) })
  expect(JSON.parse(answer)).toMatchObject({ success: true, result: '报价 单.pdf' })
  expect(shares.at(-1)).toBe(1)

  // Unlike `http`, which resolves with a refusal's status, `upload` rejects on anything but 200.
  await order('refuse', 'common/upload', { status: 413 })
  await expect(upload(file, options)).rejects.toThrow(BadStatus)

  await order('hold', 'common/upload')
  // The server holds its answer, so the upload is still running when the abort comes. `upload`
  // rejects by its own listener first; the `NoAnswer` of the aborted request comes too late to
  // count.
  const cancel = new AbortController()
  const running = upload(file, { ...options, signal: cancel.signal })
  setTimeout(() => cancel.abort(), 50)
  await expect(running).rejects.toMatchObject({ name: 'AbortError' })
})
