import { erpOmcTeamManager, erpOmcTeamManagerId } from '@/api'
import { getList } from '@/api/endpoint'
import { rawRequest, type PageResult } from '@/api/request'
import { getUserInfo } from '@/store'
import { found, picker, whenSet, type Entries, type Line, type PageQuery } from '../pickerEngine/definition'

export type TeamRecord = Entries<{
  aliasName: string
  /** Number, name and year. */
  tdbh: string
  tdmc: string
  tdnd: string
  /** Its head and its supervisor. */
  tdfzr: string
  tdfg: string
  institutionManager: string
  /** The companies it belongs to, joined by ",". */
  belongCompanyId: string
}>

/** A post in which somebody handles a team's money. */
export interface FinancePost {
  teamId: string
  isGroupTeam: string
}

export const financePosts = getList<FinancePost>(
  '/api/erp/files/employee/erpEmployeePostChangeRecord/queryPostInfoByFinance',
)

const search = '请输入团队名称'
const people: Line<TeamRecord>[] = [
  ['管理机构负责人', 'institutionManager_dictText'],
  ['团队负责人', 'tdfzr_dictText'],
  ['团队分管', 'tdfg_dictText'],
]
const read = (id: string) => erpOmcTeamManagerId<TeamRecord>({ id })

/** All pickers offer audited teams only. */
const list = (query: object, tdmc: string, page: PageQuery) =>
  erpOmcTeamManager<PageResult<TeamRecord>>({ ...page, auditStatus: 2, ...query, ...whenSet({ tdmc }) })

const query = {
  tdlx: '',
  queryType: 'children',
  teamType: '1',
  /** Narrows the list to what the user's posts ("travellingExpenses", "expenseReimbursement") or the project ("paymentContract") allow. */
  isApi: '',
  proposerDeptId: '',
  projectId: '',
}

/** The filter that a narrowing comes to; undefined when it leaves no team. */
async function narrow({ isApi, proposerDeptId: departId, projectId }: typeof query) {
  const employeeId = getUserInfo().empId
  if (isApi === 'paymentContract') {
    const path = '/api/erp/omc/contractmanager/payment/erpOmcContractManager/teamByEmployeeAndProject'
    const { result } = await rawRequest.get<{ result?: string }>(path, { employeeId, projectId, departId })
    return result?.length ? { id: result } : undefined
  }
  if (isApi !== 'travellingExpenses' && isApi !== 'expenseReimbursement') return {}
  const [post] = await financePosts({ employeeId, departId, isDuty: '1', isVirtual: '0' })
  if (!post) return undefined
  return isApi === 'expenseReimbursement' && post.isGroupTeam === '1' ? {} : { parentId: post.teamId }
}

/** Every opening of the list brings filters of its own, and is narrowed once. */
const narrowings = new WeakMap<object, ReturnType<typeof narrow>>()

/** `qSelectTeamInput`: chosen on a selection page. */
export const teams = picker({
  page: '/pages/common/selectTeam',
  query,
  async list(asked, keyword, page) {
    if (!narrowings.has(asked)) narrowings.set(asked, narrow(asked))
    const narrowed = await narrowings.get(asked)!.catch(error => {
      narrowings.delete(asked)
      throw error
    })
    if (!narrowed) return found([])
    const { tdlx, queryType, teamType } = asked
    return list({ tdlx, queryType, teamType, ...narrowed }, keyword, page)
  },
  read,
  search,
  title: 'aliasName',
  lines: [['团队编号', 'tdbh'], ['团队名称', 'tdmc'], ...people],
})

/** `qSelectTeamInputPopup` */
export const teamsPopup = picker({
  query: { tdlx: '', queryType: 'children', teamType: '1' },
  list: ({ tdlx, queryType, teamType }, keyword, page) =>
    list({ teamType, ...whenSet({ tdlx, queryType }) }, keyword, page),
  read,
  search,
  title: 'aliasName',
  lines: [['团队编号', 'tdbh'], ['业务团队年度', 'tdnd_dictText'], ['团队名称', 'tdmc'], ...people],
  mayEmpty: true,
})
