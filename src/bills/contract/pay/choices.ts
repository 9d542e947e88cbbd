/*
 * Keeps a contract consistent when something is chosen on which other fields hang, when a stored
 * one is opened, and when a change takes over an archived one. Reading and writing are apart for
 * projects: `readForProject` fetches, and `takeProject` then writes the result into the bill. The
 * two ways of taking over an archived contract both end in `settle`. All of the writing is done on
 * the bill itself, so the order of the steps matters.
 */
import { erpOmcContractManagerFinalList } from '@/api'
import { readRows, unlessRefused } from '@/api/request'
import { readBond } from '@/bills/shared/project'
import { assign, take } from '@/fields'
import type { ArchivedContractRecord, ProjectRecord } from '@/qx-components/pickers'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import { convertCurrency } from '@/utils/money'
import { writeCapitals } from '../commonFields'
import type { Contract } from '../contract'
import { tidyStored } from '../sealFields'
import { takeOver, type Archived, type Copied } from '../takeOver'
import { rememberDesk } from './deskEntries'
import type { PayApplication } from './pay'

/**
 * Fee types 1 and 2 share their projects. Everything else, an empty fee type included, counts as
 * development.
 */
export const projectCategory = (feeType: Contract['feeType']) => (is(feeType, 1, 2) ? 'product' : 'development')

/** Another fee type has other projects. The first one takes away only a project that it hasn't. */
export function followFeeType(bill: PayApplication, former: Contract['feeType']) {
  // With no former fee type the project was chosen among those for development. A first choice of
  // 3 therefore keeps it, while a first choice of 1 turns "development" into "product" and takes
  // it away.
  if (!former && projectCategory(bill.feeType) === projectCategory(former)) return
  assign(bill, { xmmc: '', yjgsnd: '', xmcjr: '', collectSignUnit: '', yzdw: '', lxr: '', lxfs: '' })
  assign(bill, { jytd: '', taskId: '' })
  // A first fee type stops here, so a purchase type and a paying company entered before it are
  // kept.
  if (!former) return
  assign(bill, { provisionType: '', calibrationNo: '', purchaseNo: '', invitationNo: '' })
  assign(bill, { qddw: '', businessCompanyId: '', bglx: '' })
}

/**
 * Both are asked at the same time. If the receivable contracts are refused, `receivable` is
 * undefined and the project can still be taken.
 */
export async function readForProject({ id }: Partial<ProjectRecord>) {
  const [receivables, bond] = await Promise.all([
    unlessRefused(readRows<ArchivedContractRecord>(erpOmcContractManagerFinalList({ xmmc: id, htlx: '1' }))),
    readBond(id),
  ])
  return { receivable: receivables?.[0], bond }
}

export function takeProject(
  bill: Contract,
  project: Partial<ProjectRecord>,
  { receivable, bond }: Awaited<ReturnType<typeof readForProject>>,
  { isOther, former }: { isOther: boolean; former?: string | null },
) {
  // When the same project is picked again, the fields that came with it stay, and only the bond
  // and the receivable's signing company are written anew.
  if (isOther) {
    assign(bill, { jytd: '', taskId: '', calibrationId: null })
    // The first project leaves the company that was chosen before it.
    if (former) assign(bill, { qddw: '', businessCompanyId: '' })
    // The names on the left are the bill's, those on the right the project's.
    take(bill, project, [], {
      xmbh: 'finalNo',
      yjgsnd: 'year',
      xmcjr: 'undertaker',
      collectSignUnit: 'signUnit',
      yzdw: 'ownerUnit',
      lxr: 'contacts',
      lxfs: 'contactTel',
    })
  }
  // `??` keeps a bond of 0 as "0", while a missing one becomes "". The difference matters to the
  // form, which lets the same project be picked again as long as `bail` is empty.
  bill.bail = String(bond ?? '')
  // Comes after the project's own values, so the company on the receivable contract replaces the
  // project's `signUnit`.
  if (receivable) take(bill, receivable, [], { collectSignUnit: 'qddw' })
}

/** Only the purchase bill of the chosen type stays; the others become `nothing`. */
export function followProvision(bill: Contract, nothing: null | '' = null) {
  // With type 2, `calibrationId` and `invitationId` are emptied and `purchaseApplyId` stays. With
  // no type all three go.
  if (!is(bill.provisionType, 1)) assign(bill, { calibrationId: nothing })
  if (!is(bill.provisionType, 2)) assign(bill, { purchaseApplyId: nothing })
  if (!is(bill.provisionType, 3)) assign(bill, { invitationId: nothing })
}

const dropPurchase = (bill: Contract) =>
  assign(bill, { provisionType: null, purchaseApplyId: null, calibrationId: null })

export function openStored(bill: Contract) {
  tidyStored(bill)
  writeCapitals(bill)
  // A stored contract that doesn't say whether it rests on a purchase is left as it is, here and
  // in the next line.
  if (bill.isCategoryType && !is(bill.isCategoryType, 1)) dropPurchase(bill)
  if (bill.isCategoryType && bill.provisionType) followProvision(bill)

  bill.skhtedx = convertCurrency(bill.skhte ?? '')
  if (!bill.skhtmc) delete bill.skhte
  if (!is(bill.glskht, 1)) assign(bill, { skhtmc: '', skhte: '', skhtedx: '' })
  // Has to be last. `withDesk` later compares the bill with what is remembered here, so a
  // `purchaseApplyId` emptied above must not look like a change made by the user.
  rememberDesk(bill)
}

// prettier-ignore
const ofProject = [
  'feeType', 'xmmc', 'xmbh', 'xmcjr', 'taskId', 'yjgsnd', 'jytd', 'businessCompanyId', 'qddw',
  'yzdw', 'lxr', 'lxfs', 'provisionType', 'calibrationId', 'purchaseApplyId', 'invitationId',
] as const

const copied: Copied<Contract> = {
  // prettier-ignore
  entries: [
    ...ofProject, 'htbh', 'htmc', 'htlx', 'companyDiffInstruction', 'fwqx', 'fwqxEnd', 'bchte', 'bchtedx',
    'signSealWay', 'yzlx', 'yyfs', 'signFile', 'masterCopy', 'bz', 'yjxx', 'xgfj', 'qdrq', 'sfcd', 'cdfs',
    'glskht', 'skhtmc', 'jf', 'yf', 'skhtedx', 'sfbgkxx', 'involveMultiple', 'isCategoryType',
  ],
  texts: ['applyTeam', 'contractOrgFile', 'collectSignUnit', 'sfyz', 'skhte'],
}

export function takePayContract(bill: Contract, archived: Archived) {
  takeOver(bill, archived, copied)
  // `finalNo` is not among the copied names, so it is taken separately, and only where the bill
  // has one.
  if (bill.finalNo) take(bill, archived.contract, ['finalNo'])
  settle(bill, archived)
}

/** After another fee type the same contract is the only way back to its project. All else stays as it was changed. */
export function takeProjectBack(bill: Contract, archived: Archived) {
  take(bill, archived.contract, [...ofProject, 'collectSignUnit'])
  if (archived.projectName) assign<Shown<Contract>>(bill, { xmmc_dictText: archived.projectName })
  settle(bill, archived)
}

function settle(bill: Contract, { bond }: Archived) {
  if (is(bill.isCategoryType, 1)) followProvision(bill)
  else dropPurchase(bill)
  // Unlike in `takeProject`, a missing bond becomes "0.00" instead of staying empty: the project
  // is read-only on a change and can't be picked again to fetch it.
  bill.bail = bond ?? '0.00'
  // A change's numbers all travel as texts.
  for (const [name, value] of Object.entries(bill))
    if (typeof value === 'number') Object.assign(bill, { [name]: String(value) })
  tidyStored(bill)
}
