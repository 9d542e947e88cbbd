import { area, type Call, type Fields, type Row } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import type { Samples } from '../samples'

const tenders = '/api/erp/omc/tender/erpOmcTender'
const archive = `${tenders}Final`
const reviews = '/api/erp/omc/tenderfile/erpOmcTenderFile'
const results = '/api/erp/omc/tenderresult/erpOmcTenderResult'
const contracts = '/api/erp/omc/contractmanager/erpOmcContractManagerFinal'

const rivals = ['安徽青川环境工程有限公司', '江苏澄源生态科技有限公司', '浙江远岚工程咨询有限公司']
const agency = { tenderAgent: '安徽衡正招标代理有限公司', tenderAgentLinkman: '吴倩', tenderAgentTel: '0551-62861234' }
const services = [{ serviceType: 'B0101', serviceName: '环境咨询/环境影响评价' }]

const engineer = (samples: Samples) => samples.of('/api/erpmng/sys/user', user => user.empUserType === 'full_research')
const prepared = (samples: Samples) => samples.of('erpOmcProject', project => project.status === '1')

const countContracts = (db: Db, xmmc?: string, htlx = '1') =>
  db.table(contracts).rows.filter(row => xmmc && row.xmmc === xmmc && String(row.htlx) === htlx).length

const signed = (samples: Samples) => samples.of('erpOmcProject', ({ id }) => countContracts(samples.db, id) > 0)

/** What every bill of a tender says of it. */
const bidFor = (samples: Samples, project: Row) => ({
  projectName: project.projectName,
  undertaker: project.undertaker,
  year: project.year,
  businessTeam: project.teamName,
  businessCompanyId: project.signUnit,
  ownerUnit: project.ownerUnit,
  ownerLinkman: project.contacts,
  ownerTel: project.contactTel,
  projectAddress: project.areaCode,
  detailedAddress: project.projectAddress,
  tenderUnit: project.signUnit,
  biddingMethod: samples.pick(['1', '2', '3']),
  projectPublicity: '已在省公共资源交易平台发布招标公告。',
  tenderContent: '报告编制、专家评审及报批，服务期九十天。',
  tenderFile: 'temp/招标文件.pdf',
})

/** What the tender department adds. */
const termsFor = (samples: Samples, project: Row) => ({
  entriesEndDate: `${samples.date(3, 8)} 17:00:00`,
  tenderEndDate: `${samples.date(15, 25)} 09:30:00`,
  controlPrice: (Number(project.estimatedContractAmount) * 1.1).toFixed(2),
  entryFee: samples.pick(['0', '300', '500']),
  tenderBond: samples.money(5000, 80_000),
  tenderPerson: project.undertaker,
  needHelp: '1',
  helperIds: engineer(samples).empId,
})

/** Every second one is for a project that is established by now, and mostly under contract. */
function makeArchive(samples: Samples) {
  return samples.times(30, 500).map((createTime, index) => {
    const project = index % 2 ? samples.establishedProject() : prepared(samples)
    const serial = `${createTime.slice(0, 4)}${String(300 - index).padStart(4, '0')}`
    return {
      ...bidFor(samples, project),
      ...termsFor(samples, project),
      createTime,
      finalNo: `TBDA${serial}`,
      tenderCode: `TB${serial}`,
      prepareProjectId: project.id,
      tenderDept: engineer(samples).deptId,
      enterpriseType: samples.pick(['1', '2', '3']),
      estimatedContractAmount: project.estimatedContractAmount,
      itemList: services,
      unitList: rivals
        .slice(0, 2 - (index % 3))
        .map(tenderUnit => ({ tenderUnit, tenderPerson: engineer(samples).empId, bidResult: '2' })),
    }
  })
}

/** The first draft is for a project with a receipt contract. */
function makeTenders(samples: Samples) {
  return samples.bills(12, 'TB').map(({ billNo, head, applicant }, index) => {
    const changed = index % 3 === 1 ? samples.db.table(archive).rows[index * 2] : undefined
    const project = changed
      ? samples.db.record(changed.prepareProjectId)!
      : (head.stage === undefined ? signed : prepared)(samples)
    return {
      ...head,
      ...bidFor(samples, project),
      ...((changed || head.stage === 'done') && termsFor(samples, project)),
      bpmBizTitle: `${project.projectName}-${applicant.realname}-${billNo}`,
      tenderCode: billNo,
      applyType: changed ? '2' : '1',
      tenderFinalId: changed?.id ?? '',
      tenderFinalCode: changed?.tenderCode ?? '',
      prepareProjectId: project.id,
      tenderDept: applicant.deptId,
      itemList: services,
    }
  })
}

function following(samples: Samples, index: number) {
  const archived = samples.db.table(archive).rows[2 + (index % 10) * 2]
  const project = samples.db.record(archived.prepareProjectId)!
  return {
    archived,
    bid: {
      ...bidFor(samples, project),
      ...agency,
      controlPrice: archived.controlPrice,
      tenderId: archived.id,
      tenderFinalCode: archived.finalNo,
    },
  }
}

function makeReviews(samples: Samples) {
  return samples.bills(12, 'TBWJ').map(({ billNo, head, applicant }, index) => {
    const { archived, bid } = following(samples, index)
    const seals = samples.db.table('erpSealCertificateFileManage').find({ sealCompany: bid.tenderUnit }).slice(0, 2)
    const sealing = {
      isSeal: '1',
      signSealWay: 'offline',
      lendYn: '0',
      quantity: '5',
      userExplain: '报价文件正本一份、副本四份',
      sealIds: seals.map(seal => seal.id).join(','),
      signFile: 'temp/投标报价表.pdf',
    }
    return {
      ...head,
      ...bid,
      bidNo: billNo,
      entriesEndDate: archived.entriesEndDate,
      tenderEndDate: archived.tenderEndDate,
      bidFee: archived.entryFee,
      tenderBond: archived.tenderBond,
      platformFee: '800',
      tenderUnitId: bid.tenderUnit,
      tenderDept: applicant.deptId,
      personList: ['技术标', '商务标'].map(responsiblePart => ({
        tenderPerson: engineer(samples).empId,
        responsiblePart,
      })),
      bidReview1: engineer(samples).empId,
      bidReview2: engineer(samples).empId,
      thirdReviewer: '',
      businessFile: 'temp/商务偏离表.docx',
      bidMethod: '2',
      fileType: '2,1',
      comments: '',
      oneReviewerFile: head.stage ? 'temp/一审修改意见.docx' : '',
      ...(index % 3 === 1 ? { isSeal: '0' } : sealing),
    }
  })
}

function makeResults(samples: Samples) {
  return samples.bills(12, 'TBJG').map(({ billNo, head }, index) => {
    const { archived, bid } = following(samples, index)
    const isWon = index % 4 !== 1
    const share = (part: number) => (Number(archived.estimatedContractAmount) * part).toFixed(2)
    return {
      ...head,
      ...bid,
      bidResultNo: billNo,
      bidOpeningData: archived.tenderEndDate,
      agentFee: '6000',
      bailType: '2',
      bail: share(0.05),
      bailReturnData: samples.date(200, 360),
      archivesFile: isWon ? 'temp/中标通知书.pdf' : '',
      projectLeading: engineer(samples).realname,
      tenderAmount: share(1),
      bidResult: isWon ? '1' : '2',
      complexCoefficient: '1.2',
      resultCoefficient: '1',
      instruction: '',
      resultUnitList: rivals.map((tenderUnit, place) => ({
        tenderUnit,
        tenderAmount: share(0.98 + place * 0.04),
        bidResult: isWon || place ? '2' : '1',
        instruction: '',
      })),
    }
  })
}

/** A change keeps the numbers and the bidders that the archive has. */
function archiveTender({ tenderCode, ...bill }: Fields, db: Db) {
  const table = db.table(archive)
  if (bill.tenderFinalId) return void table.enter(bill, bill.tenderFinalId)
  const unitList = [{ tenderUnit: db.titleOf(bill.tenderUnit), tenderPerson: bill.tenderPerson }]
  const { enterpriseType } = db.record(bill.ownerUnit) ?? ({} as Fields)
  table.enter({ ...bill, tenderCode, finalNo: tenderCode.replace('TB', 'TBDA'), enterpriseType, unitList })
}

const reviewsOf = (db: Db, tenderId: string) =>
  db.table(`${tenders}FileFinal`).rows.filter(row => row.tenderId === tenderId)

function totalCount({ db, query: { xmmc, htlx, tenderFinalCode } }: Call) {
  const archived = tenderFinalCode ? db.table(archive).rows.find(row => row.finalNo === tenderFinalCode) : undefined
  return countContracts(db, xmmc ?? archived?.prepareProjectId, htlx)
}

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

const coded = {
  biddingMethod: 'bidding_method',
  needHelp: 'YES_OR_NO',
  bidResult: 'bid_result',
  bailType: 'bail_type',
  bidMethod: 'tender_bid_method',
}

/** Rows are asked for by their bill's id under the plain name `id`. */
const rows = (table: string, key: string, verb: string) =>
  ({ table, key, verbs: { [verb]: 'list' }, renamed: { id: key } }) as const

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
        unitList: rows(`${tenders}UnitFinal`, 'tenderId', 'queryTenderListByTenderId'),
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
        approved: (bill, db) => db.table(`${tenders}FileFinal`).enter(bill),
      },
    },
    // The newest tender of the archive still waits for its review.
    [`${tenders}FileFinal`]: {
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
        books: ({ tenderId, bail }, db) => db.table(archive).edit(tenderId, { bail }),
      },
    },
    [`${tenders}ResultFinal`]: {
      verbs: { queryTenderResultByEntity: 'one' },
      numeric: ['tenderAmount'],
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
    [`GET ${archive}/queryByIdContainTenderFile`]: ({ db, query: { id } }) => ({
      ...db.table(archive).get(id),
      tenderFileFinal: reviewsOf(db, id)[0] ?? null,
    }),
    [`GET ${tenders}FileFinal/countBytenderid`]: ({ db, query }) => reviewsOf(db, query.tenderId).length,
  },
})
