/*
 * Checks which service a dictionary code is asked of, when the cache or a call under way spares a
 * request, and how codes turn into texts and conditions. Only the platform is mocked, so the
 * request layer runs for real down to `http`, and the tests read the urls that arrived there.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { http, storage } from '@/platform'
import { dictItems, filterMultiDictText, initDictOptions, tableDict } from './dictionaries'

vi.mock('@/platform', () => ({
  http: vi.fn(),
  settings: { gatewayOrigin: 'https://gateway.test' },
  storage: { get: vi.fn() },
}))

/**
 * The 3 is a number among strings: a lookup has to compare values as text to find it.
 */
const items = [
  { value: '1', text: 'A' },
  { value: '2', text: 'B' },
  { value: 3, text: 'C' },
]

beforeEach(() => {
  vi.mocked(http)
    .mockReset()
    .mockResolvedValue({ status: 200, data: { code: 200, success: true, result: items } })
  // Nothing is cached unless a test says so: `storedDictItems` takes '' for an empty object, and
  // the call goes out.
  vi.mocked(storage.get).mockReturnValue('')
})

const asked = () => vi.mocked(http).mock.calls.map(([call]) => call.url.split('/miniProgramGateway')[1])

test.each([
  ['bpm_process_type', '/api/erpmng/sys/dict/getDictItems/bpm_process_type'],
  ['erp_team,alias_name,id', '/api/erp/dict/getDictItems/erp_team%2Calias_name%2Cid'],
  [
    'sys_position,name,id,del_flag = 0',
    '/api/erpmng/sys/dict/getDictItems/sys_position%2Cname%2Cid%2Cdel_flag%20%3D%200',
  ],
])('%s is asked of the service that keeps it', async (code, path) => {
  await expect(initDictOptions(code)).resolves.toMatchObject({ success: true, result: items })
  expect(asked()).toEqual([path])
})

test('a cached dictionary, an empty one too, needs no call; nor does an empty code', async () => {
  vi.mocked(storage.get).mockReturnValue({ sex: items, none: [] } as never)
  expect(await initDictOptions('sex')).toEqual({ success: true, result: items })
  expect(await dictItems('none')).toEqual([])
  expect(await initDictOptions('')).toBe('字典Code不能为空!')
  expect(await dictItems('')).toEqual([])
  expect(http).not.toHaveBeenCalled()
})

test('fields that ask for the same dictionary at once share one call, later ones ask again', async () => {
  await Promise.all([dictItems('a_b'), dictItems('a_b'), dictItems('c_d')])
  expect(asked()).toHaveLength(2)
  // The shared call has settled and left the map of `shared`, so this one is sent anew: 2 + 1
  // calls.
  await dictItems('a_b')
  expect(asked()).toHaveLength(3)
})

// An unknown code is dropped once another one matches ('1,9' gives 'A'), but comes back itself
// when nothing does ('9'). The number 0 without an entry counts as unset, the string '0' doesn't.
test.each([
  ['1,3', 'A,C'],
  ['3,1', 'A,C'],
  ['2,2', 'B'],
  [3, 'C'],
  ['9', '9'],
  ['1,9', 'A'],
  [undefined, ''],
  [null, ''],
  ['', ''],
  ['null', ''],
  [0, ''],
  ['0', '0'],
])('the text of %j is %j', (value, text) => {
  expect(filterMultiDictText(items, value)).toBe(text)
})

test('zero has a text when the dictionary has one', () => {
  const answers = [
    { value: '0', text: '否' },
    { value: '1', text: '是' },
  ]
  expect([filterMultiDictText(answers, 0), filterMultiDictText(answers, '0'), filterMultiDictText([], '1')]).toEqual([
    '否',
    '否',
    '',
  ])
})

// What fails `isId` falls out of a list, which leaves 1 and 3 here; a single value that fails
// becomes '0'.
test.each([
  [{ del_flag: 0, main_id: 'a1-B_2' }, "del_flag=0 and main_id='a1-B_2'"],
  [{ main_id: "1' or '1'='1" }, "main_id='0'"],
  [{ main_id: undefined }, "main_id='0'"],
  [{ id: ['1', '2) or (1=1', 3] }, 'id in (1&3)'],
  [{ id: [] }, 'id in (0)'],
])('a condition %j becomes %s', (where, condition) => {
  expect(tableDict('erp_contact', 'lxr', 'id', where)).toBe(`erp_contact,lxr,id,${condition}`)
})
