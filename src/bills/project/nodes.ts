/*
 * Decides from the task key of a process node which fields of the project bill can be edited
 * there. Application and change have their own keys, but `edits` recognises the editing nodes of
 * both. The page for a change also passes whether pricing is fixed, which narrows the list.
 */
import type { Path } from '@/frames/form'
import type { ProjectApplyBill } from './projectApply'

type Paths = Path<ProjectApplyBill>[]

/** Task keys of the two processes. At `withApprovers` the bill's approvers must exist before it goes on. */
export const applicationKeys = { editing: 'task1740660858196', withApprovers: 'task1744342861475' }
/**
 * `managementCenter` is no editing node to `edits`; `openInChange` deals with it separately.
 */
export const changeKeys = {
  editing: 'task1741086370685',
  withApprovers: 'task1744358759745',
  managementCenter: 'task1656474893706',
}

/**
 * Accepts `changeKeys` too, since it has both keys that are compared.
 */
export const edits = (keys: typeof applicationKeys, taskKey: string) =>
  taskKey === keys.editing || taskKey === keys.withApprovers

const terms: Paths = ['signUnit', 'pricingMode', 'estimatedContractAmount', 'businessPerformance', 'attachment']

/**
 * At every other node the task rows stay open, whereas `openInChange` opens nothing at a key it
 * does not know.
 */
export const openInApplication = (taskKey: string): Paths =>
  edits(applicationKeys, taskKey) ? ['projectName', 'mainProductionTeam', ...terms, 'categoryList'] : ['categoryList']

/**
 * The management center is tested first, because `edits` would turn it away and leave it with
 * nothing open.
 */
export function openInChange(taskKey: string, isPricingFixed?: boolean): Paths {
  if (taskKey === changeKeys.managementCenter) return ['categoryList']
  if (!edits(changeKeys, taskKey)) return []
  const always: Paths = ['isChangeName', 'projectName', 'mainProductionTeam']
  // With pricing fixed, the signing company, the amounts, the attachments and the task rows all
  // stay closed; only the name and the main team can change.
  return isPricingFixed ? always : [...always, ...terms, 'categoryList']
}

/** Asked for at every node, open or not. */
export const alwaysRequired: Paths = [
  'projectNo',
  'createTime',
  'proposer',
  'proposerDeptId',
  'projectName',
  'teamName',
  'undertaker',
  'projectEstablishDate',
  'signUnit',
  'year',
  'ownerUnit',
  'contacts',
  'contactTel',
  'areaCode',
  'projectAddress',
  'projectSource',
  'pricingMode',
  'estimatedContractAmount',
  'businessPerformance',
  'mainProductionTeam',
]
