/*
 * Fills a framework bill from an archived contract in two stages. The reading stage fetches the
 * archived record and the shares of its project's tasks side by side, and fails as a whole if
 * either request fails. The writing stage is synchronous: it copies the record first, then adjusts
 * the sealing and filing fields, because those adjustments depend on what the bill holds after the
 * copy.
 */
import { listContractFinalTaskByProjectId } from '@/api'
import { assign, take } from '@/fields'
import type { ArchivedContractRecord } from '@/qx-components/pickers'
import type { SplitContract } from '../contract'
import { followSeal } from '../sealFields'
import { fromArchive, readArchived, takeOver, type Copied } from '../takeOver'
import { readShares } from '../taskShares'
import { isFiled, isSealed, withTaskNames } from '../terms'

const copied: Copied<SplitContract> = {
  // prettier-ignore
  entries: [
    'htbh', 'htmc', 'htlx', 'xmmc', 'xmbh', 'xmcjr', 'jytd', 'businessCompanyId', 'yjgsnd', 'qddw',
    'yzdw', 'lxr', 'lxfs', 'fwqx', 'fwqxEnd', 'bchte', 'bchtedx', 'businessPerformance',
    'signSealWay', 'yzlx', 'yyfs', 'signFile', 'masterCopy', 'bz', 'yjxx', 'xgfj',
    'qdrq', 'sfcd', 'cdfs', 'contractFileType', 'contractOrgFile',
    'glskht', 'skhtmc', 'jf', 'yf', 'skhte', 'skhtedx', 'sfbgkxx', 'involveMultiple',
    'isCategoryType', 'provisionType', 'calibrationId', 'purchaseApplyId',
  ],
  texts: ['sfyz', 'distributionMethod'],
}

/** Most framework contracts have no project, and asking without one would bring other projects' tasks. */
const sharesOf = (projectId?: string | null) =>
  projectId
    ? readShares(listContractFinalTaskByProjectId({ projectId }), task => ({
        htzb: task.contractRate,
        pricingMode: undefined,
        pricingMode_dictText: undefined,
      }))
    : []

export async function readFramework(picked: Partial<ArchivedContractRecord>) {
  const [archived, classList] = await Promise.all([readArchived(picked), sharesOf(picked.xmmc)])
  // `classList` stands after the spread, so the shares read by project win over a list of that
  // name in the archived record.
  return { ...archived, classList }
}

export function takeFramework(bill: SplitContract, archived: Awaited<ReturnType<typeof readFramework>>) {
  // A payment without a `planTaskList` keeps its empty value, and only an existing list goes
  // through `fromArchive`.
  const planList = withTaskNames(archived.planList).map(payment => ({
    ...payment,
    planTaskList: payment.planTaskList && fromArchive(payment.planTaskList),
  }))
  takeOver(bill, { ...archived, planList }, copied)
  // Only a null or undefined `bond` becomes '0.00'; an empty text would stay empty.
  assign(bill, { classList: archived.classList, bail: archived.bond ?? '0.00' })
  bill.sfyz = String(bill.sfyz)
  if (!isSealed(bill)) {
    followSeal(bill)
    take(bill, archived.contract, ['noFormalContract'])
  }
  if (!isFiled(bill)) assign(bill, { cdfs: null, contractFileType: '' })
}
