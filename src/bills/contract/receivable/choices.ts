/*
 * Fills a receivable contract from a pricing mode, a project or an archived contract. For each
 * there is a function that reads rows from the server without touching the bill, and one that
 * writes them, typed by what the first returns. A project's reader builds on that of the pricing
 * mode, since a project brings a mode with it. `emptiedByPricing` is asked before the writing, as
 * it has to see the rows that would be replaced.
 */
import { erpOmcContractRateFinalList, listContractFinalTaskByProjectId, relationTaskList } from '@/api'
import { readAllRows } from '@/api/request'
import { isByUnit, type Priced } from '@/bills/shared/pricing'
import { readBond, teamEntryOf } from '@/bills/shared/project'
import { assign, take } from '@/fields'
import type { ArchivedContractRecord, ProjectRecord, ProjectTaskRow } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { DictItem } from '@/utils/dictionaries'
import { ALL_ROWS } from '@/utils/paging'
import type { Contract } from '../contract'
import type { Payment, TaxShare } from '../rows'
import { followFiling, followSeal } from '../sealFields'
import { fromArchive, readArchived, takeOver, type Copied } from '../takeOver'
import { readShares, shareOf } from '../taskShares'
import { isSealed } from '../terms'
import { isBond, isRetention } from './figures'
import { completed, firstPlan, withBond } from './plan'
import type { Receivable } from './receivable'
import { taxRowsFor } from './taxRow'

// The three choices that fill a contract. Each reads all that it brings before any of it is written.

type Brought<Read extends (...picked: never[]) => unknown> = Awaited<ReturnType<Read>>

/** The plan and the tax rows with which a pricing mode begins. */
export async function readPricing(terms: Pick<Contract, 'pricingMode' | 'xmmc'>) {
  // Neither read needs the other, so they run side by side. If one fails, nothing is returned and
  // the bill keeps its rows.
  const [bond, rateList] = await Promise.all([readBond(terms.xmmc), taxRowsFor(terms)])
  // Priced by the unit, the plan begins with the bond alone, otherwise with bond and retention.
  // The bond row then gets the amount read for the project, or '0' if there is none.
  return { planList: withBond(firstPlan({ byUnit: isByUnit(terms) }), bond), rateList }
}

/**
 * The rows that `firstPlan` supplies don't count by their mere presence. The bond never counts,
 * and the retention does once one of these fields or its task list is filled; an amount of 0 isn't
 * enough. A payment of another kind counts even while empty.
 */
const isEntered = (payment: Payment) =>
  isRetention(payment)
    ? !!(Number(payment.je) || payment.kxrq || payment.kxjdsm || payment.planTaskList?.length)
    : !isBond(payment)

/** Where the rows for other `terms` empty what was entered. The rows with which a contract begins don't count. */
export const emptiedByPricing = (bill: Receivable, terms: Priced) =>
  [
    (bill.planList.some(isEntered) || (isByUnit(bill) && !isByUnit(terms) && bill.settlementStatement)) && '收付款计划',
    bill.rateList.some(row => Number(row.amount) || row.remark) && '合同税率',
  ].filter(Boolean)

/** Only what is priced by the unit says how it is settled. */
const takeRows = (bill: Receivable, rows: Brought<typeof readPricing>) =>
  assign(bill, { ...rows, ...(!isByUnit(bill) && { settlementStatement: '' }) })

/**
 * The bill must hold its new mode before this runs, because `takeRows` goes by the bill when it
 * decides whether the settlement text stays. The tasks are kept, and each gets the new mode as
 * value and text, since it carries its own copy.
 */
export function takePricing(bill: Receivable, { value, text }: DictItem, rows: Brought<typeof readPricing>) {
  takeRows(bill, rows)
  for (const share of bill.classList) assign(share, { pricingMode: value, pricingMode_dictText: text })
}

export async function readForProject({ id, pricingMode }: Partial<ProjectRecord>) {
  const [rows, tasks] = await Promise.all([
    readPricing({ pricingMode, xmmc: id }),
    readAllRows<ProjectTaskRow>(relationTaskList({ ...ALL_ROWS, projectId: id, distributionType: '!cancel' })),
  ])
  return { ...rows, classList: tasks.map(shareOf) }
}

export function takeProject(bill: Receivable, project: Partial<ProjectRecord>, rows: Brought<typeof readForProject>) {
  // The listed fields have the same name on both sides. In the map the key is the bill's field and
  // the value says where it comes from in the project.
  take(
    bill,
    project,
    [
      'businessPerformance',
      'pricingMode',
      'ownerRole',
      'mainProductionTeam',
      'productMinister',
      'enterpriseType',
      'businessCompanyId',
    ],
    {
      xmbh: 'finalNo',
      jytd: teamEntryOf(project),
      yjgsnd: 'year',
      qddw: 'signUnit',
      xmcjr: 'undertaker',
      yzdw: 'ownerUnit',
      lxr: 'contacts',
      lxfs: 'contactTel',
    },
  )
  // The signing unit has just been replaced by the project's, so a framework contract picked for
  // the former one can't stay. An owner role that is missing or an empty text becomes null.
  assign(bill, { ownerRole: project.ownerRole || null, frameContractId: null, calibrationId: null })
  // Comes after `take`, which has brought the project's `pricingMode`: the settlement text is
  // dropped or kept by the new mode, not by the former one.
  takeRows(bill, rows)
}

const copied: Copied<Receivable> = {
  // prettier-ignore
  entries: [
    'htbh', 'htmc', 'htlx', 'xmmc', 'xmbh', 'xmcjr', 'jytd', 'businessCompanyId', 'yjgsnd', 'qddw',
    'isFrameContract', 'frameContractId', 'mainProductionTeam',
    'yzdw', 'lxr', 'lxfs', 'ownerRole', 'enterpriseType', 'fwqx', 'fwqxEnd',
    'bchte', 'bchtedx', 'actualContractAmount', 'actualContractAmountDx', 'businessPerformance', 'confirmIncomeMethod',
    'signSealWay', 'yzlx', 'yyfs', 'signFile', 'masterCopy', 'xgfj',
    'qdrq', 'sfcd', 'cdfs', 'contractFileType', 'contractOrgFile',
    'glskht', 'skhtmc', 'jf', 'yf', 'skhte', 'skhtedx', 'feeType', 'sfbgkxx', 'involveMultiple',
    'isCategoryType', 'provisionType', 'calibrationId', 'purchaseApplyId',
  ],
  // prettier-ignore
  texts: [
    'pricingMode', 'sfyz', 'bglx', 'noFormalContract', 'productMinister',
    'contractChangeReason', 'bz', 'settlementStatement', 'yjxx',
  ],
}

export async function readContract(picked: Partial<ArchivedContractRecord>) {
  // Started ahead of the `Promise.all`, so it runs alongside the other reads. Its rows are passed
  // to `taxRowsFor` as the stored ones to work from.
  const taxed = readAllRows<TaxShare>(erpOmcContractRateFinalList({ contractId: picked.id, pageNo: 1, pageSize: -1 }))
  const [archived, classList, rateList] = await Promise.all([
    readArchived(picked),
    // Without a project the server would answer other projects' tasks.
    picked.xmmc ? readShares(listContractFinalTaskByProjectId({ projectId: picked.xmmc })) : [],
    taxed.then(rows => taxRowsFor(picked, fromArchive(rows))),
  ])
  return { archived, classList, rateList }
}

export function takeContract(bill: Receivable, { archived, ...rows }: Brought<typeof readContract>) {
  // `completed` has to come first: it adds a bond where the archived plan has none, and `withBond`
  // only fills a bond that is there. The other way round, an added bond would keep an amount of
  // null.
  const planList = withBond(completed(archived.planList), archived.bond).map(payment => ({
    ...payment,
    planTaskList: fromArchive(payment.planTaskList ?? []),
  }))
  takeOver(bill, { ...archived, planList }, copied)
  assign(bill, { ...rows, bail: '0.00' })
  bill.sfyz = String(bill.sfyz)
  bill.bglx = String(bill.bglx)
  if (!isSealed(bill)) followSeal(bill)
  followFiling(bill)
  if (isByUnit(bill)) assign(bill, { sfbgkxxx: '0' })
  // Only change type 2 takes the archived `stopTime`, the same type for which the basic section
  // shows that field.
  take(bill, is(bill.bglx, 2) ? archived.contract : undefined, ['stopTime'])
}
