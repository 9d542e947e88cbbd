/*
 * Handles the distribution of a research task to people instead of money. The bill kind borrows
 * the api and the progress list of the ordinary task distribution, but has its own edit call and
 * member list. Members are chosen together in one picker, looked up for their number and
 * department, and then written to the bill as a whole new list, which is checked for being filled
 * and free of duplicates.
 */
import { getSysEmployeeInfo, researchDistributionEdit, researchDistributionMembers } from '@/api'
import { nameIn } from '@/bills/shared/names'
import { DEPARTMENTS, STAFF } from '@/bills/shared/tableDicts'
import type { Line } from '@/frames/detail'
import { billKind, type Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { pickRecords } from '@/qx-components/pickerEngine/pickRecords'
import { persons } from '@/qx-components/pickers'
import { patiently } from '@/utils/patiently'
import { headLines } from './lines'
import { validateNoDuplicateProjectMembers } from './members'
import { taskDistribution, taskLists, type Distribution } from './taskDistribution'

interface ResearchMemberRow {
  id: string
  projectMember: string
  employeeNo?: string
  departId?: string
}

/** Hands a task of an R&D project to its researchers. It has no money to divide. */
interface ResearchDistribution extends Omit<Distribution, 'distributionDtList' | 'progressNodeVoList'> {
  developmentType?: string
  supplierId?: string
  prepareEstablishReason?: string
  prepareAttachment?: string
  establishChangeReason?: string
  projectAttachment?: string
  taskDescription?: string
  distributionDtList: ResearchMemberRow[]
}

export const researchDistribution = billKind<ResearchDistribution>({
  api: taskDistribution.api,
  edit: researchDistributionEdit,
  lists: {
    distributionDtList: mainId => researchDistributionMembers({ mainId }),
    progressVoList: taskLists.progressVoList,
  },
})

/**
 * The first 16 characters are kept: '2000-01-01 08:30:00' is shown as '2000-01-01 08:30'.
 */
export const researchHeadLines = (bill: ResearchDistribution) => headLines(bill, bill.createTime?.slice(0, 16))

/**
 * A bill without a development type counts as having no partner, the same as 'self'.
 */
export const hasPartner = ({ developmentType }: ResearchDistribution) => !!developmentType && developmentType !== 'self'

export const researcherLines = (row: Shown<ResearchMemberRow>): Line[] => [
  ['项目成员', nameIn(row, 'projectMember', STAFF)],
  ['工号', row.employeeNo],
  ['部门', nameIn(row, 'departId', DEPARTMENTS)],
]

async function researchersOf(empId: string): Promise<ResearchMemberRow[]> {
  // An emptied choice means no researchers, so the list is cleared without asking the server.
  if (!empId) return []
  const people = await getSysEmployeeInfo<{ userId: string; employeeNo?: string; departId?: string }>({ empId })
  // The user id serves as the row's id and as its member, so picking the same people again yields
  // rows with the same ids.
  return people.map(({ userId, employeeNo, departId }) => ({ id: userId, projectMember: userId, employeeNo, departId }))
}

/** "新增" offers the whole choice again, and its answer replaces all rows. */
export const researchers = (bill: ResearchDistribution): RowKind<ResearchMemberRow> => ({
  name: '研发人员',
  lines: researcherLines,
  async add() {
    // The present members go in as the picker's value, comma-separated, since the answer replaces
    // the list: whoever is missing from it loses their row.
    const value = bill.distributionDtList.map(row => row.projectMember).join(',')
    const picked = await pickRecords(persons, { value, multi: true })
    // A cancelled choice leaves the rows alone. The list is assigned after the lookup has
    // succeeded, so a failed one keeps the old rows too.
    if (picked) bill.distributionDtList = await patiently(researchersOf(picked.value))
    // No row is handed back, because the bill's list has already been replaced above.
    return undefined
  },
  words: { remove: { title: '确定删除', content: '确定删除此信息？' } },
})

/**
 * An empty list is refused before duplicates are looked for, and the result is false when both
 * tests pass.
 */
export const checkResearchers = ({ distributionDtList: rows }: Pick<ResearchDistribution, 'distributionDtList'>) =>
  (!rows.length && '请添加研发成员情况！') || (!validateNoDuplicateProjectMembers(rows) && '请勿重复添加研发成员！')
