/*
 * Checks the helpers for dates, files and forms by their results, with the platform replaced by
 * stubs. The stubbed origin is the start of the file addresses expected below, and the stubbed
 * `modal` gives the answers that a test queues. Tests that depend on today set the clock
 * themselves, and it is put back after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { modal } from '@/platform'
import { dateTime } from './dates'
import { encode, imageUrl } from './files'
import * as $utils from './utils'

vi.mock('@/platform', () => ({
  modal: vi.fn(),
  toast: vi.fn(),
  settings: { gatewayOrigin: 'https://gateway.test' },
}))

afterEach(() => vi.useRealTimers())

const files = 'https://gateway.test/miniProgramGateway/api/erpmng/sys/common/static'

// A leading slash must not be doubled, and "https" inside a path does not make it a full address.
test.each([
  ['a/合同.pdf', `${files}/a/合同.pdf`],
  ['/a/合同.pdf', `${files}/a/合同.pdf`],
  ['a/https证书.pdf', `${files}/a/https证书.pdf`],
  ['https://cdn.test/a.png', 'https://cdn.test/a.png'],
  ['', ''],
  [undefined, ''],
])('the stored file %j has the address %j', (path, url) => {
  expect(imageUrl(path)).toBe(url)
})

test('a stamp of today is shown by its time', () => {
  // Months count from 0, so this is 1 May 2024, 18:00 local time.
  vi.useFakeTimers({ now: new Date(2024, 4, 1, 18) })
  expect(['2024-05-01 14:03:22', '2024-04-30 14:03:22', '2024-05-01', ''].map(dateTime)).toEqual([
    '14:03:22',
    '2024-04-30 14:03:22',
    '',
    '',
  ])
})

// "𠮷" is two UTF-16 units but one character of four UTF-8 bytes; encoding the units singly would
// give another text.
test.each([
  ['abc', 'YWJj'],
  ['你好', '5L2g5aW9'],
  ['𠮷', '8KCutw=='],
  [12, 'MTI='],
  ['', ''],
])('%j in Base64 is %s', (value, encoded) => {
  expect(encode(value)).toBe(encoded)
})

test('the question of uniDlgCallBack calls back what was answered', async () => {
  const [success, fail] = [vi.fn(), vi.fn()]
  vi.mocked(modal).mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  await $utils.uniDlgCallBack({ content: '确定撤回？', success, fail })
  expect([success.mock.calls, fail.mock.calls]).toEqual([[[]], []])
  await $utils.uniDlgCallBack({ success, fail })
  expect([success.mock.calls, fail.mock.calls]).toEqual([[[]], [[]]])
  expect(modal).toHaveBeenLastCalledWith({ title: '温馨提示', content: '系统繁忙，请稍后再试' })
})

test('uniqueByKey keeps the first of each value', () => {
  // The Set tells 1 from "1", and a missing id counts as the value undefined, so the second empty
  // row goes.
  const rows = [{ id: 1 }, { id: '1' }, { id: 1 }, {}, {}]
  expect($utils.uniqueByKey<{ id?: unknown }>(rows, 'id')).toEqual([{ id: 1 }, { id: '1' }, {}])
})

test.each([
  ['   ', ['apply_dept不能为空白字符串']],
  [' a ', []],
  ['', []],
])('validateBlankValue reports %j as %j', (value, reported) => {
  const callback = vi.fn()
  $utils.validateBlankValue('t', 'apply_dept', value, undefined, callback)
  expect(callback.mock.calls).toEqual([reported])
})

test('a week runs from Monday to Sunday', () => {
  // A Sunday noon in China, which falls in the same week in every time zone.
  vi.useFakeTimers({ now: new Date('2024-05-05T12:00:00+08:00') })
  expect($utils.getCurrentWeekStartAndEndInCST()).toEqual({ startOfWeek: '2024-04-29', endOfWeek: '2024-05-05' })
})

test('verifcatMandatory follows the fields that depend on a value', () => {
  const spec: $utils.Mandatory = {
    name: '名称',
    pollutantTypes: [
      { type: 1, name: '种类', child: { gas: '废气' } },
      { type: [2, 3], name: '种类', child: { water: '废水' } },
    ],
  }
  // 0 counts as filled in; only a missing or empty value is reported, here under the group's own
  // label.
  expect($utils.verifcatMandatory({ name: 0 }, spec)).toEqual(['主要污染物种类'])
  // "4,1" is split, and its "1" matches the first dependent, whose `gas` is missing.
  expect($utils.verifcatMandatory({ pollutantTypes: '4,1' }, spec)).toEqual(['名称', '废气'])
  expect($utils.verifcatMandatory({ name: 'x', pollutantTypes: '3', water: '' }, spec)).toEqual(['废水'])
})
