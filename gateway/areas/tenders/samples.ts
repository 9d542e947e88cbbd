/*
 * Makes the sample rows for archived tenders, tender applications, document reviews and results.
 * The archive comes first, because changes, reviews and results pick rows from it by position and
 * copy its project, prices and dates. Those positions carry meaning: odd places belong to
 * established projects, even ones to prepared projects, and FIRST_OPENED separates the even ones
 * still open from those already opened. Changing the length or order of the archive therefore
 * affects the other makers as well.
 */
import type { Fields, Row } from '../../area'
import type { Samples } from '../../samples'
import { countContracts } from '../contracts'
import { archive } from './paths'

/**
 * The order matters in makeResults, where the first rival is the one that wins a lost tender.
 */
const rivals = ['安徽青川环境工程有限公司', '江苏澄源生态科技有限公司', '浙江远岚工程咨询有限公司']
export const agency = {
  tenderAgent: '安徽衡正招标代理有限公司',
  tenderAgentLinkman: '吴倩',
  tenderAgentTel: '0551-62861234',
}
const services = [{ serviceType: 'B0101', serviceName: '环境咨询/环境影响评价' }]

const engineer = (samples: Samples) => samples.of('/api/erpmng/sys/user', user => user.empUserType === 'full_research')
const prepared = (samples: Samples) => samples.of('erpOmcProject', project => project.status === '1')

/**
 * Asks for a project with at least one contract as counted by countContracts, the same function
 * behind the area's `totalCount` route.
 */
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
const termsFor = (samples: Samples, project: Row, head: Fields) => ({
  entriesEndDate: `${samples.ahead(head, 3, 8)} 17:00:00`,
  tenderEndDate: `${samples.ahead(head, 15, 25)} 09:30:00`,
  controlPrice: (Number(project.estimatedContractAmount) * 1.1).toFixed(2),
  entryFee: samples.pick(['0', '300', '500']),
  tenderBond: samples.money(project.estimatedContractAmount * 0.01, project.estimatedContractAmount * 0.02),
  tenderPerson: project.undertaker,
  needHelp: '1',
  helperIds: engineer(samples).empId,
})

/** From this place in the archive on, all bids have been opened. */
const FIRST_OPENED = 16

/** Every second one is for a project that is established by now, and mostly under contract. */
export function makeArchive(samples: Samples) {
  return samples.times(30, 240).map((createTime, index) => {
    const project = index % 2 ? samples.establishedProject() : prepared(samples)
    // Numbers fall as the index rises: in 2026 the first row gets 20260300 and the thirtieth
    // 20260271. The same serial serves both `finalNo` and `tenderCode`.
    const serial = `${createTime.slice(0, 4)}${String(300 - index).padStart(4, '0')}`
    // Odd places are over wherever they stand, even ones from place 16 on. The value may be a
    // number or a boolean and is used just for its truth.
    const isOver = index % 2 || index >= FIRST_OPENED
    const tender = {
      ...bidFor(samples, project),
      ...termsFor(samples, project, isOver ? { stage: 'done', createTime } : {}),
    }
    // The remainder by three drives two fields. Index 3 has no bail and two rivals, index 4 has a
    // bail of twice the bond and one rival, and index 5 has a bail and no rivals.
    return {
      ...tender,
      // One that has a result bears the bail that this names.
      ...(index % 3 > 0 && { bail: Number(tender.tenderBond) * 2 }),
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
export function makeTenders(samples: Samples) {
  return samples.bills(12, 'TB').map(({ billNo, head, applicant }, index) => {
    // Indexes 1, 4, 7 and 10 are changes, of the archived rows 2, 8, 14 and 20. Doubling keeps the
    // place even, so the project is a prepared one.
    const changed = index % 3 === 1 ? samples.db.table(archive).rows[index * 2] : undefined
    const project = changed
      ? samples.db.record(changed.prepareProjectId)!
      : (head.stage === undefined ? signed : prepared)(samples)
    // The department's terms are filled in just for changes and finished bills. `applyType` and
    // `tenderFinalId` must agree: the first selects the change form, the second makes
    // archiveTender update the existing row.
    return {
      ...head,
      ...bidFor(samples, project),
      ...((changed || head.stage === 'done') && termsFor(samples, project, head)),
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

/**
 * The base for bills that come after the archive. `place` must lie within it, and the fields set
 * after bidFor replace its values, so that the bidding method is the archived one and not a fresh
 * pick.
 */
function following(samples: Samples, place: number) {
  const archived = samples.db.table(archive).rows[place]
  const project = samples.db.record(archived.prepareProjectId)!
  return {
    archived,
    bid: {
      ...bidFor(samples, project),
      ...agency,
      biddingMethod: archived.biddingMethod,
      controlPrice: archived.controlPrice,
      tenderId: archived.id,
      tenderFinalCode: archived.finalNo,
    },
  }
}

export function makeReviews(samples: Samples) {
  return samples.bills(12, 'TBWJ', 90).map(({ billNo, head, applicant }, index) => {
    // Runs through the even places 2 to 14 and then stays at 14, so the reviews concern tenders
    // that are still open. Indexes 6 to 11 all refer to the same one.
    const { archived, bid } = following(samples, Math.min(2 + index * 2, FIRST_OPENED - 2))
    // Seals must belong to the bidding company. Two at most are taken, and with none found
    // `sealIds` becomes an empty string.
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
    // Indexes 1, 4, 7 and 10 need no seal and so leave out the sealing details. The first
    // reviewer's file appears once the stage is above 0, since undefined and 0 are both falsy.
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

export function makeResults(samples: Samples) {
  return samples.bills(12, 'TBJG', 90).map(({ billNo, head }, index) => {
    // Uses the even places 16 to 28, whose bids are opened, and begins again at 16 with index 7.
    // The archive needs at least 29 rows for this.
    const { archived, bid } = following(samples, FIRST_OPENED + (index % 7) * 2)
    // Indexes 1, 5 and 9 are lost. The rival at place 0 then gets result '1', as `isWon || place`
    // is falsy for it alone, and in a won tender all rivals get '2'.
    const isWon = index % 4 !== 1
    // For an estimate of 600000 the bail is 30000.00 and the rivals bid 588000.00, 612000.00 and
    // 636000.00, around the own bid of the full estimate.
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
