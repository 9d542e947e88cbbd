import { readAllRows } from '@/api/request'
import { chooseAction, openPage } from '@/platform'
import type { SelectedPerson } from '@/store'
import { ALL_ROWS } from '@/utils/paging'
import { askFor, type Publication, type SentReceiver } from './publications'

/** Those whom the signed-in user has chosen for a stored record. */
export const readReceivers = (kind: Publication, id: string) =>
  readAllRows<SelectedPerson>(askFor(kind, id, 'findEmpUserSelect', ALL_ROWS))

/** The receivers as they are sent. */
export const toSelectEmpList = (persons: readonly SelectedPerson[]): SentReceiver[] =>
  persons.map(({ empId, departId, username, realname }) => ({ empId, empDepartIds: departId, username, realname }))

export interface ReceiverSource {
  title: string
  page: string
  query?: Record<string, string>
}

const company: ReceiverSource = { title: '公司架构', page: '/pages/docManage/selectReceiver' }
const groupPage = '/pages/docManage/selectContactGroup'

/** Where receivers may come from. What is confidential goes to public groups only. */
export function sourcesFor(intensiveType = ''): ReceiverSource[] {
  const groups = (title: string, groupType: string) => ({ title, page: groupPage, query: { intensiveType, groupType } })
  const publicGroups = groups('公用小组', 'public')
  return !intensiveType || intensiveType === 'ordinary'
    ? [company, groups('个人小组', 'personal'), publicGroups]
    : [publicGroups]
}

/** Whoever passes an opinion request on chooses from the whole company or from their own groups. */
export const forwardingSources: ReceiverSource[] = [company, { title: '联系人小组', page: groupPage }]

export async function openSource(sources: readonly ReceiverSource[]) {
  const title = await chooseAction(sources.map(source => source.title))
  const chosen = sources.find(source => source.title === title)
  if (chosen) openPage(chosen.page, chosen.query)
}
