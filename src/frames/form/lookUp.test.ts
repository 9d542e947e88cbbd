/*
 * Plays the server by hand: each test decides when a reading is answered or fails, and counts the
 * calls.
 */
import { effectScope, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import { FailedCall } from '@/api/request'
import { lookUp, useLookUps } from './lookUp'

/**
 * Look-ups are kept by effect scope, so both functions must run in the same one for `settled` to
 * find `found`.
 */
function looking(first: string) {
  const code = ref(first)
  const calls: { code: string; answer: (text: string) => void; fail: (error: Error) => void }[] = []
  const read = (code: string) => new Promise<string>((answer, fail) => calls.push({ code, answer, fail }))
  const made = effectScope().run(() => ({ found: lookUp(() => code.value, read), settled: useLookUps() }))!
  return { code, calls, ...made }
}
const soon = () => new Promise(resolve => setTimeout(resolve))

// The check begins while "a" is being read. Its answer comes after the change and is dropped, and
// the same check goes on to wait for "b".
test('an overtaken answer is dropped, a former one is not shown, and checks wait for the newest', async () => {
  const { code, calls, found, settled } = looking('a')
  const seen = settled().then(() => found.value)
  code.value = 'b'
  await nextTick()
  calls[0]!.answer('A')
  await soon()
  expect(found.value).toBeUndefined()
  calls[1]!.answer('B')
  expect(await seen).toBe('B')
  code.value = ''
  expect(found.value).toBeUndefined()
  await settled()
  expect(calls.map(call => call.code)).toEqual(['a', 'b'])
})

test('a call without an answer is made again by each check, until it has one', async () => {
  const { calls, found, settled } = looking('a')
  calls[0]!.fail(new FailedCall(0))
  // Lets the failed call be cleared away, or the check would join it instead of asking again.
  await soon()
  const failing = settled()
  calls[1]!.fail(new FailedCall(0))
  await expect(failing).rejects.toThrow()
  const passing = settled()
  calls[2]!.answer('A')
  await passing
  await settled()
  expect([found.value, calls.length]).toEqual(['A', 3])
})

test('what a choice has brought is not asked for', async () => {
  const { code, calls, found, settled } = looking('')
  // The code comes first: an answer is kept for the value that is current when it's written.
  code.value = 'a'
  found.value = 'A'
  await settled()
  expect([found.value, calls]).toEqual(['A', []])
})
