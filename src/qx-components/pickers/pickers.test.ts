import { beforeAll, expect, test } from 'vitest'
import { rowsOf } from '@/api/request'
import { getUserInfo } from '@/store'
import { received, stage } from '#tests/stage'
import { fullQuery, type PickerDef } from '../picker/definition'
import * as pickers from '.'

const page = { pageNo: 1, pageSize: 10, column: 'createTime', order: 'desc' } as const
const paged = { pageNo: '1', pageSize: '10', column: 'createTime', order: 'desc' }

beforeAll(async () => void (await stage(() => '')))

/** What a form gives and the user types, and what the server is asked for. */
test.each<[keyof typeof pickers, given: object, keyword: string, path: string, asked: object]>([
  ['persons', {}, '', 'sys/user/list', { ...paged, ministerDepartId: '' }],
  [
    'persons',
    { departIds: 'D1', empUserType: 'full_research' },
    '张',
    'sys/user/list',
    { ...paged, ministerDepartId: 'D1', empUserType: 'full_research', realname: '张' },
  ],
  ['personsPopup', { empUserType: '' }, '张', 'sys/user/list', { ...paged, signCompany: '', realname: '张' }],
  ['companies', {}, '', 'erpCompanyFiles/list', { ...paged, auditStatus: '2' }],
  [
    'companies',
    { listRange: 'C1,C2' },
    '水务',
    'erpCompanyFiles/list',
    { ...paged, auditStatus: '2', id: 'C1,C2', fileName: '*水务*' },
  ],
  ['companiesPopup', { auditStatus: 0 }, '', 'erpCompanyFiles/list', paged],
  [
    'teams',
    { tdlx: 3 },
    '核算',
    'erpOmcTeamManager/list2',
    { ...paged, auditStatus: '2', tdlx: '3', queryType: 'children', teamType: '1', tdmc: '核算' },
  ],
  ['teamsPopup', { queryType: '' }, '', 'erpOmcTeamManager/list2', { ...paged, auditStatus: '2', teamType: '1' }],
])('%s with %o and "%s"', async (name, given, keyword, path, asked) => {
  const def = pickers[name] as PickerDef
  await def.list(fullQuery(def.query, given), keyword, page)
  expect((await received(path)).at(-1)!.query).toEqual(asked)
})

test('the posts of the user narrow the teams, asked for once an opening', async () => {
  const { teams } = pickers
  const { deptId } = getUserInfo()
  const asked = async (isApi: string, proposerDeptId: string) => {
    const query = fullQuery(teams.query, { isApi, proposerDeptId })
    const before = (await received('list2')).length
    const rows = rowsOf((await teams.list(query, '', page)).result)
    await teams.list(query, '', { ...page, pageNo: 2 })
    return { rows: rows.length > 0, lists: (await received('list2')).slice(before).map(({ query }) => query.parentId) }
  }
  expect(await asked('travellingExpenses', 'elsewhere')).toEqual({ rows: false, lists: [] })
  expect(await asked('paymentContract', deptId)).toEqual({ rows: false, lists: [] })
  const narrowed = await asked('expenseReimbursement', deptId)
  expect(narrowed).toEqual({ rows: true, lists: [expect.stringMatching(/^1\d+$/), expect.stringMatching(/^1\d+$/)] })
  expect(await received('queryPostInfoByFinance')).toHaveLength(2)
})
