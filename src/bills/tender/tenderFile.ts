/*
 * Holds the review of the bid's documents, with the people who compile them and the entries for
 * sealing. `reviewOf` turns an archived bid and its list of people into a partial bill for the
 * caller to assign; `tenderFile` tells the frame how to store, number and load the review, and
 * `compilerRow` how one person is edited.
 */
import { queryByIdTenderPersonFile } from '@/api'
import type { Sealing } from '@/bills/shared/seal'
import { fields, take } from '@/fields'
import { billKind, sharedNumber } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import { personsPopup } from '@/qx-components/pickers'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import { ArchivedBid, bidOf, type Archived } from './bid'
import { RESEARCHERS } from './bidFields'

/** Who writes which part of the bid. */
export class TenderCompiler {
  id: string | number = clientRowId()
  tenderPerson = ''
  responsiblePart = ''
}

/** The review of a bid's documents before they go out. */
export class TenderFile extends ArchivedBid implements Sealing {
  bidNo = ''
  entriesEndDate = ''
  tenderEndDate = ''
  bidFee: Amount = ''
  tenderBond: Amount = ''
  platformFee: Amount = ''

  /** The company that bids, as chosen here. `tenderUnit` stays the archive's. */
  tenderUnitId = ''
  /** Several, joined by ",". */
  tenderDept = ''
  tenderDept_dictText?: string
  /**
   * Loaded through `lists` of `tenderFile` for a stored review, and replaced as a whole by
   * `reviewOf`.
   */
  personList: TenderCompiler[] = []
  bidReview1 = ''
  bidReview2 = ''
  thirdReviewer = ''
  businessFile = ''
  /** How the bids are opened. */
  bidMethod: Code = ''
  fileType = ''
  comments = ''
  /** What the reviewers have attached to their opinions. */
  oneReviewerFile?: string

  isSeal: Code = '0'
  signSealWay: Code = ''
  lendYn: Code = ''
  quantity: Code = ''
  userExplain = ''
  sealIds = ''
  signFile = ''
}

export const tenderFile = billKind({
  record: TenderFile,
  url: '/api/erp/omc/tenderfile/erpOmcTenderFile',
  head: { number: 'bidNo' },
  number: sharedNumber('TBWJ', '05'),
  lists: { personList: id => queryByIdTenderPersonFile({ id, ...ALL_ROWS }) },
  process: {
    flowCode: 'onl_erp_omc_tender_file',
    formUrl: 'erp/omc/tenderfile/modules/ErpOmcTenderFileForm',
    formUrlMobile: '/pages/synergy/erpOmcTenderFileList',
    beanName: 'erpOmcTenderFileServiceImpl',
  },
})

/**
 * Leaves out the agency and `tenderUnitId`, so those already on the review stay. Without an `id`
 * only the reference is emptied.
 */
export function reviewOf(archived: Archived, personList: TenderCompiler[]): Partial<TenderFile> {
  if (!archived.id) return { tenderFinalCode: '' }
  const taken: Partial<TenderFile> = { ...bidOf(archived), personList }
  // The reference is the archive's `finalNo` here, while a change of a tender refers to
  // `tenderCode`. The archive's `entryFee` arrives as `bidFee`, and a fee of 0 stays 0.
  take(taken, archived, ['projectType', 'entriesEndDate', 'tenderEndDate', 'tenderBond'], {
    tenderFinalCode: 'finalNo',
    bidFee: 'entryFee',
  })
  return taken
}

/**
 * A copy, so that the other search hint doesn't reach the pickers that share `personsPopup`.
 */
const compilers = { ...personsPopup, search: '请输入' }

export const compilerRow: RowKind<TenderCompiler> = {
  record: TenderCompiler,
  name: '投标编制人',
  // Only the person is required; a row may be saved without saying which part they write.
  fields: row => [
    fields(row).pick('tenderPerson', '投标编制人', compilers, { required: true, query: RESEARCHERS }),
    fields(row).text('responsiblePart', '负责部分'),
  ],
  words: { save: '确定' },
}
