/*
 * Describes the tender process: a tender is applied for, archived on approval, then has its bid
 * documents reviewed and its result recorded. Approval hooks carry data from one table to the
 * next, so a bill table holds what was submitted and the matching table ending in `Final` what was
 * approved. Reviews and results point to the archive through `tenderId`, which is the id of the
 * archived row and not of the application. The sample rows of the later tables are derived from
 * the archive, which therefore has to be filled before them.
 */
import { area, type Call, type Fields } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import { countContracts } from './contracts'
import { archive, contracts, results, reviews, tenders } from './tenders/paths'
import { agency, makeArchive, makeResults, makeReviews, makeTenders } from './tenders/samples'

/** A change keeps the numbers and the bidders that the archive has. */
function archiveTender({ tenderCode, ...bill }: Fields, db: Db) {
  // `tenderCode` is split off in the signature so that a change can't overwrite the archived one.
  const table = db.table(archive)
  // A filled `tenderFinalId` marks a change and is entered under that existing id. An empty
  // string, as a first application has, goes on to the new entry below.
  if (bill.tenderFinalId) return void table.enter(bill, bill.tenderFinalId)
  // A new archive row starts with the own company as its one bidder. Its number comes from the
  // tender code, TB20260012 becoming TBDA20260012, and an unknown owner leaves the enterprise type
  // undefined.
  const unitList = [{ tenderUnit: db.titleOf(bill.tenderUnit), tenderPerson: bill.tenderPerson }]
  const { enterpriseType } = db.record(bill.ownerUnit) ?? ({} as Fields)
  table.enter({ ...bill, tenderCode, finalNo: tenderCode.replace('TB', 'TBDA'), enterpriseType, unitList })
}

/**
 * Shared by the two routes at the end, so that the count and the attached review rest on the same
 * rows.
 */
const reviewsOf = (db: Db, tenderId: string) =>
  db.table(`${tenders}FileFinal`).rows.filter(row => row.tenderId === tenderId)

/**
 * A project id in `xmmc` takes precedence. Without that parameter the project is found through the
 * archived tender, whose `finalNo` is compared with the given code.
 */
function totalCount({ db, query: { xmmc, htlx, tenderFinalCode } }: Call) {
  const archived = tenderFinalCode ? db.table(archive).rows.find(row => row.finalNo === tenderFinalCode) : undefined
  return countContracts(db, xmmc ?? archived?.prepareProjectId, htlx)
}

/**
 * Common to application and change, which differ in name, form and `fits`. Both end in
 * archiveTender, which tells them apart by itself. The compiler's node is resolved by the
 * `tenderCompiler` role below from the bill's `tenderPerson`, with a fixed user when that leads to
 * no record.
 */
const tenderKind = {
  type: 'project',
  icon: 'tender',
  flow: 'dev_erp_omc_tender_002',
  detail: '/pages/synergy/erpOmcTenderList',
  nodes: [
    { name: '经管中心负责人', role: 'business', page: '/pages/synergy/erpOmcTenderBussinessEditFormBack' },
    { name: '确定投标方式', role: 'business', page: '/pages/synergy/erpOmcTenderListBack' },
    { name: '投标部门负责人', role: 'head', page: '/pages/synergy/ErpOmcTenderEngineerFormBack' },
    {
      name: '投标编制人完善',
      role: 'tenderCompiler',
      late: true,
      page: '/pages/synergy/ErpOmcTenderEngineerFinalFormBack',
    },
    { name: '总经理审批', role: 'generalManager' },
    informed,
  ],
  approved: archiveTender,
}

/**
 * Maps field names to dictionary codes for the whole area; a table with further coded fields, such
 * as the reviews, adds its own.
 */
const coded = {
  biddingMethod: 'bidding_method',
  needHelp: 'YES_OR_NO',
  bidResult: 'bid_result',
  bailType: 'bail_type',
  bidMethod: 'tender_bid_method',
}

/** Rows are asked for by their bill's id under the plain name `id`. */
const rows = (table: string, key: string, verb: string, answers: 'page' | 'list' = 'page') =>
  ({ table, key, verbs: { [verb]: answers }, renamed: { id: key } }) as const

export default area({
  tables: {
    [tenders]: {
      title: 'tenderCode',
      number: 'TB',
      numeric: ['applyType', 'year', 'needHelp', 'controlPrice', 'entryFee', 'tenderBond'],
      children: { itemList: rows(`${tenders}Service`, 'tenderId', 'queryTenderServiceListByTenderId') },
      rows: makeTenders,
      bill: [
        { ...tenderKind, name: '投标申请', form: '/pages/project/ErpOmcTenderForm' },
        {
          ...tenderKind,
          name: '投标变更',
          form: '/pages/project/ErpOmcTenderForm?applyType=2',
          fits: { applyType: '2' },
        },
      ],
    },
    [archive]: {
      verbs: { listForPop: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'finalNo',
      children: {
        itemList: rows(`${tenders}ServiceFinal`, 'tenderId', 'queryTenderServiceListByTenderId'),
        unitList: rows(`${tenders}UnitFinal`, 'tenderId', 'queryTenderListByTenderId', 'list'),
      },
      rows: makeArchive,
    },

    [reviews]: {
      title: 'bidNo',
      number: 'TBWJ',
      numeric: ['year', 'isSeal', 'lendYn', 'controlPrice', 'bidFee', 'tenderBond', 'platformFee'],
      coded: { isSeal: 'yn', lendYn: 'yes_no', signSealWay: 'seal_way', fileType: 'tender_file_type' },
      children: {
        personList: rows(
          '/api/erp/omc/tenderfile/erpOmcTenderPerson',
          'tenderFileId',
          'queryTenderPersonListByTenderFileId',
        ),
      },
      rows: makeReviews,
      bill: {
        name: '投标文件审核',
        type: 'project',
        icon: 'tender',
        flow: 'onl_erp_omc_tender_file',
        form: '/pages/project/ErpOmcTenderFileForm',
        detail: '/pages/synergy/erpOmcTenderFileList',
        nodes: [head, { name: '经管中心审批', role: 'business' }, informed],
        // From here on the review is found by reviewsOf, so the count for its tender goes up.
        approved: (bill, db) => db.table(`${tenders}FileFinal`).enter(bill),
      },
    },
    // The newest tender of the archive still waits for its review.
    [`${tenders}FileFinal`]: {
      // Skips the first archived row, so that a review count of zero occurs among the samples. The
      // others get one row each, with the agency's contact data.
      rows: ({ db }) =>
        db
          .table(archive)
          .rows.slice(1)
          .map(({ id }) => ({ tenderId: id, ...agency })),
    },

    [results]: {
      title: 'bidResultNo',
      number: 'TBJG',
      numeric: ['year', 'bidResult', 'controlPrice', 'agentFee', 'bail', 'tenderAmount'],
      children: { resultUnitList: rows(`${results}Unit`, 'resultId', 'queryTenderResultUnitListByResultId') },
      rows: makeResults,
      bill: {
        name: '投标结果申请',
        type: 'project',
        icon: 'tender',
        flow: 'dev_erp_omc_tender_result_001',
        form: '/pages/project/ErpOmcTenderResultForm',
        detail: '/pages/synergy/erpOmcTenderResultList',
        nodes: [
          { ...head, page: '/pages/synergy/erpOmcTenderResultListFormBack' },
          { name: '经管中心负责人', role: 'business', page: '/pages/synergy/erpOmcTenderResultListBack' },
          { name: '总经理审批', role: 'generalManager' },
          informed,
        ],
        approved: (bill, db) => db.table(`${tenders}ResultFinal`).enter(bill),
        // Writes the bail back to the archived tender, which the result names by `tenderId`. The
        // remaining fields of the result stay out of the archive.
        books: ({ tenderId, bail }, db) => db.table(archive).edit(tenderId, { bail }),
      },
    },
    [`${tenders}ResultFinal`]: {
      verbs: { queryTenderResultByEntity: 'one' },
      numeric: ['tenderAmount'],
      // Gives each archived tender a won result at the estimated amount, '1' being the code that
      // makeResults uses for a win.
      rows: ({ db }) =>
        db
          .table(archive)
          .rows.map(row => ({ tenderId: row.id, bidResult: '1', tenderAmount: row.estimatedContractAmount })),
    },
  },

  dictionaries: {
    bidding_method: ['公开招标', '邀请招标', '竞争性磋商', '询价'],
    bail_type: ['现金', '银行保函', '保证保险'],
  },
  coded,
  roles: { tenderCompiler: (bill, _applicant, db) => [db.record(bill.tenderPerson)?.username ?? 'linhao'] },

  routes: {
    'GET /api/erp/omc/project/erpOmcProject/checkProjectTenderStatus': 'yes',
    [`GET ${contracts}/totalCount`]: totalCount,
    // The first review found is attached, or null when there is none, so the field is present in
    // both cases.
    [`GET ${archive}/queryByIdContainTenderFile`]: ({ db, query: { id } }) => ({
      ...db.table(archive).get(id),
      tenderFileFinal: reviewsOf(db, id)[0] ?? null,
    }),
    [`GET ${tenders}FileFinal/countBytenderid`]: ({ db, query }) => reviewsOf(db, query.tenderId).length,
  },
})
