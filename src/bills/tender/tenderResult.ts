import { countTenderFileReviews, queryByIdTenderResultList } from '@/api'
import { fields, take } from '@/fields'
import { coded } from '@/frames/detail'
import { billKind, sharedNumber } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import { ArchivedBid, bidOf, type Archived } from './bid'

/** Another company's bid. */
export class Bidder {
  id: string | number = clientRowId()
  /** Its name. */
  tenderUnit = ''
  tenderAmount: Amount = ''
  bidResult: Code = ''
  instruction = ''
}

/** How a tender has ended: for the company's own bid, and for the others. */
export class TenderResult extends ArchivedBid {
  bidResultNo = ''
  bidOpeningData = ''
  agentFee: Amount = ''
  /** The performance bond: its form, its amount, and the day on which it comes back. */
  bailType: Code = ''
  bail: Amount = ''
  bailReturnData = ''
  archivesFile = ''

  /** Only the server writes it. It is sent in place of `tenderUnit`, until another company is chosen. */
  tenderDeptName?: string
  projectLeading = ''
  tenderAmount: Amount = ''
  bidResult: Code = ''
  complexCoefficient = ''
  resultCoefficient = ''
  instruction = ''
  resultUnitList: Bidder[] = []
}

export const tenderResult = billKind({
  record: TenderResult,
  url: '/api/erp/omc/tenderresult/erpOmcTenderResult',
  head: { number: 'bidResultNo' },
  number: sharedNumber('TBJG', '05'),
  lists: { resultUnitList: id => queryByIdTenderResultList({ id, ...ALL_ROWS }) },
  // Despite its name `draftFlag` is false for a draft.
  body: (bill, step) =>
    step === 'node'
      ? bill
      : { ...bill, tenderUnit: bill.tenderDeptName || bill.tenderUnit, draftFlag: step === 'submit' },
  process: {
    flowCode: 'dev_erp_omc_tender_result_001',
    formUrl: 'erp/omc/tenderresult/modules/ErpOmcTenderResultForm',
    formUrlMobile: '/pages/synergy/erpOmcTenderResultList',
    processId: '1478570287271993345',
    beanName: 'erpOmcTenderResultServiceImpl',
  },
})

export function resultOf(archived: Archived, resultUnitList: Bidder[]): Partial<TenderResult> {
  if (!archived.id) return { tenderFinalCode: '' }
  const taken: Partial<TenderResult> = { ...bidOf(archived), tenderDeptName: '', resultUnitList }
  take(taken, archived, ['projectType'], { tenderFinalCode: 'finalNo', bidOpeningData: 'tenderEndDate' })
  take(taken, archived.tenderFileFinal, ['tenderAgent', 'tenderAgentLinkman', 'tenderAgentTel'])
  return taken
}

type Outcome = { bidResult?: Code | null }

/** At most one bid wins, the company's own or another. */
export function oneWinner(own: Outcome, others: Outcome[]) {
  const winners = others.filter(bid => is(bid.bidResult, 1)).length
  if (winners && is(own.bidResult, 1)) return '外部单位与内部单位只可有一个中标'
  return winners > 1 && '已有中标单位'
}

export async function isReviewed({ tenderId }: TenderResult) {
  const { success, result } = await countTenderFileReviews({ tenderId })
  if (!success) return '请求错误，请稍后再试!'
  return !(Number(result) > 0) && '请先添加投标文件审核!'
}

export const bidderRow = (bill: TenderResult): RowKind<Bidder> => ({
  record: Bidder,
  name: '投标单位',
  fields(row) {
    const f = fields(row)
    return [
      f.text('tenderUnit', '投标单位', { required: true }),
      f.money('tenderAmount', '投标金额(元)'),
      f.dict('bidResult', '中标结果', 'bid_result', { required: true }),
      f.area('instruction', '说明'),
    ]
  },
  lines: row => [
    ['投标单位', row.tenderUnit],
    ['投标金额(元)', row.tenderAmount],
    ['中标结果', coded(row.bidResult, 'bid_result')],
    ['说明', row.instruction],
  ],
  // A row that has lost may always be saved: that is how a second winner is put right.
  check: (row, { others }) => is(row.bidResult, 1) && oneWinner(bill, [row, ...others]),
  words: { save: '确定' },
})
