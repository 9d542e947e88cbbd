import { queryProjectReportById } from '@/api'
import { need } from '@/api/request'
import { lateBy, type Reported } from '../reported'

/** The server's summary of a project, under the project's id. It has names in place of ids. */
export type ProjectReport = Reported<
  | 'projectName'
  | 'projectFinalNo'
  | 'projectEstablishDate'
  | 'categoryName'
  | 'teamName'
  | 'ownerUnitName'
  | 'undertakerName'
  | 'signUnitName',
  | 'year'
  | 'projectSource'
  | 'changeStatus'
  | 'projectFileStatus'
  | 'contractStatus'
  | 'collectContractAmountMoney'
  | 'payContractAmountMoney'
  | 'realCollectionContractAmountMoney'
  | 'realPayContractAmountMoney'
  | 'costAmonut'
  | 'totalProjectBudget'
>

export const lateReport = (projectId?: string) =>
  lateBy<ProjectReport>(projectId, {}, id => queryProjectReportById<ProjectReport | null>({ id }).then(need))
