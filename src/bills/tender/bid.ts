import { countSignedContracts } from '@/api'
import { take } from '@/fields/entries'
import type { ArchivedTenderRecord } from '@/qx-components/pickers'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** Without an `id` when the user has cleared the choice. */
export type Archived = Partial<ArchivedTenderRecord>

/** What a tender's application, the review of its files and its result all say of it. */
export class Bid {
  id?: string
  /** Where there is none, the server makes one. */
  bpmBizTitle?: string
  createTime = ''
  proposer = ''
  proposerDeptId = ''
  proposerDeptText = ''

  /** The archived tender's number: on a change that of its bill, else that in the archive. */
  tenderFinalCode?: string
  projectName = ''
  undertaker = ''
  year: Code = ''
  /** Province, city and district, joined by ",". The street is `detailedAddress`. */
  projectAddress = ''
  detailedAddress = ''
  businessTeam = ''
  businessCompanyId = ''

  ownerUnit = ''
  ownerLinkman = ''
  ownerTel = ''

  biddingMethod: Code = ''
  controlPrice: Amount = ''
  projectPublicity = ''
  tenderContent = ''
  tenderFile = ''
  /** The company of the group that bids. */
  tenderUnit = ''
}

/** A bill that follows an archived tender. */
export class ArchivedBid extends Bid {
  tenderId = ''
  projectType?: Code
  tenderAgent = ''
  tenderAgentLinkman = ''
  tenderAgentTel = ''
}

/** The server answers a number. It is the same year, so the text beside it stays. */
export function yearAsText(bill: Bid) {
  bill.year = String(bill.year ?? '')
}

/** What all three bills take from the archive. */
export function bidOf(archived: Archived): Partial<Bid> {
  const taken: Partial<Bid> = { year: String(archived.year ?? '') }
  take(taken, archived, [
    'projectName',
    'undertaker',
    'projectAddress',
    'detailedAddress',
    'businessTeam',
    'businessCompanyId',
    'ownerUnit',
    'ownerLinkman',
    'ownerTel',
    'biddingMethod',
    'controlPrice',
    'projectPublicity',
    'tenderContent',
    'tenderFile',
    'tenderUnit',
  ])
  return taken
}

/** The last question before a process starts: nobody bids for work that is under contract already. */
export async function noReceiptContract(query: { xmmc: string; htlx: 1 } | { tenderFinalCode?: string }) {
  const { success, message, result } = await countSignedContracts(query)
  return success ? Number(result) > 0 && '该项目已签收款合同，无法进行投标!' : message
}
