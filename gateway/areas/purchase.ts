/*
 * Describes the purchase bills: applications, tenders, opinions on bids, their final results and
 * requirements, each with its child tables, sample rows and approval flow. Tenders are the source
 * for two others: opinions and results take an approved tender, copy its team and budget, and work
 * out bids from that budget. Applications and requirements stand on their own. Once the tables
 * have rows, `samples` adds a voiding bill to tenders, opinions and results, which needs an
 * approved bill in each.
 */
import { area, type Fields, type Row } from '../area'
import { anyCategory, asAtTheDesk, dealersIn, someMaterials } from '../materialSamples'
import { head as departmentHead } from '../nodes'
import type { Samples } from '../samples'

/**
 * A stem and not a table itself: the next four paths, and the table of units under the opinions,
 * are built by adding to it.
 */
const procurement = '/api/erp/purchase/procurement/erpPurchase'
const purchases = `${procurement}ApplyForm`
const tenders = `${procurement}ApplyInvitation`
const opinions = `${procurement}CalibrationOpinion`
const calibrations = `${procurement}Calibration`
const requirements = '/api/erp/srm/purchase/srmPurchaseApplyForm'

/**
 * All the bills below share this one array, so a changed step or role changes the approval of each
 * of them.
 */
const nodes = [
  departmentHead,
  { name: '采购审核', role: 'administration' },
  { name: '总经理审批', role: 'generalManager' },
]

/**
 * Serves both as the dictionary of titles and as the source of codes for the sample rows, so a
 * code drawn there always has a title.
 */
const segments = {
  ZLYWYWBKFZR: '治理业务板块',
  HBZXYWBKFZR: '环保咨询业务板块',
  JYJCYWBKFZR: '检验检测业务板块',
  SZXXYWBKFZR: '数字信息业务板块',
  HBGJYWBKFZR: '环保管家业务板块',
  LTYWYWBKFZR: '绿碳业务板块',
  SLYWYWBKFZR: '水利业务板块',
}

/**
 * `Number` lets amounts kept as strings be added too. No rows give 0, while a row without the
 * field turns the whole total into NaN.
 */
const totalOf = (rows: Fields[], field: string) => rows.reduce((total, row) => total + Number(row[field]), 0)

/** Lines that come to about this much. */
function pricedLines(samples: Samples, provisionBroad: string, about: number) {
  const materials = someMaterials(samples, provisionBroad)
  return materials.map(line => {
    // Each line gets an equal part of the sum, and its count is rounded up, so no line has zero
    // pieces and the total reaches at least `about`. With 1000 over 4 materials, a price of 60
    // gives 250 / 60 = 4.17, so 5 pieces for 300. The price must be above zero.
    const amount = Math.ceil(about / materials.length / line.referencePrice)
    // `budgetAmount` is the price of one piece and `allAmount` that of the line; the bills add up
    // the latter.
    return { ...line, amount, budgetAmount: line.referencePrice, allAmount: amount * line.referencePrice }
  })
}

/**
 * The first dealer gets 60% of the budget and the second 30%, so two bids stay below it: 50000
 * gives 30000 and 15000. If only one dealer is found, there is just the first bid.
 */
const bidsFor = (samples: Samples, { projectBudget, provisionBroad }: Row) =>
  samples.some(dealersIn(samples, provisionBroad), 2).map((dealer, at) => ({
    biddingUnit: dealer.id,
    bidding: Math.round(projectBudget * (at ? 0.3 : 0.6)),
    taxRate: 13,
    invoiceCategory: '1',
    isAdvancePayment: samples.pick([0, 1]),
    duration: samples.date(20, 60),
    payType: samples.pick(['货到验收合格后30日内付清', '预付30%，验收后付65%，质保期满付5%']),
  }))

/**
 * Makes the child row that ties a bill to its tender. The tender's own id moves to `invitationId`,
 * so that it is not taken for the id of the child row.
 */
const linkTo = ({ id, projectId, teamId, projectBudget, provisionBroad, businessSegment }: Row) => ({
  invitationId: id,
  projectId,
  teamId,
  projectBudget,
  provisionBroad,
  businessSegment,
})

/**
 * Both opinions and results draw on this list, so the tenders must have rows first. A voiding
 * bill, added at stage 0, does not count among them.
 */
const approvedTenders = ({ db }: Samples) => db.table(tenders).rows.filter(row => row.stage === 'done')

/**
 * This and `bids` hold what the child tables of opinions and results have in common; each user
 * adds its own table and verbs. The derived field repeats the tender's id under a second name.
 */
const links = { key: 'billId', derive: (link: Row) => ({ purchasePoolId: link.invitationId }) }
const bids = { key: 'billId', coded: { invoiceCategory: 'invoice_type', isAdvancePayment: 'yes_no' } }

/** A bill on its way that voids the oldest approved one of its table. It repeats that one's entries, and has no rows. */
function addVoiding(samples: Samples, table: string, prefix: string) {
  // Taking the last match as the oldest relies on rows that run from new to old. There must be an
  // approved row, because its id is read below without a check.
  const voided = samples.db.table(table).rows.findLast(row => row.stage === 'done')!
  const [{ billNo, applicant, head }] = samples.bills(1, `ZF${prefix}`)
  // The order of the spreads matters: the new head overrides the voided bill's fields, and the
  // entries after it override both. The id is cleared so that the new bill does not carry the old
  // one's, which goes to `purchaseBillId` instead. The `invalidation` fields keep who raised the
  // voided bill and when.
  samples.add(table, {
    ...voided,
    ...head,
    id: undefined,
    stage: 0,
    purchaseBill: billNo,
    bpmBizTitle: `作废-${applicant.realname}-${billNo}`,
    employeeId: head.proposer,
    departId: head.proposerDeptId,
    purchaseBillId: voided.id,
    invalidationCreateTime: voided.createTime,
    invalidationProposer: voided.proposer,
    invalidationDepartId: voided.departId,
    invalidationReason: '业主调整了工作内容，不再需要采购',
  })
}

/**
 * Tables with the verb `gainBillNo` also have a `number`, and it equals the prefix their sample
 * bills are made with. Keep the two alike, so that sample numbers and the table's prefix agree.
 */
export default area({
  tables: {
    [purchases]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      coded: { isSupplier: 'YES_OR_NO', businessSegment: 'new_business_segment', urgentStatus: 'urgent_status' },
      numeric: ['isSupplier', 'purchaseBudgetAmount'],
      children: { detailList: { table: `${purchases}Detail`, key: 'billId', verbs: { allList: 'list' } } },
      number: 'CG',
      rows: samples =>
        samples.bills(20, 'CG', 300).map(({ billNo, head }, index) => {
          // Bills at index 0, 3, 6 and so on keep the stage they were given, and the rest are
          // approved. It is settled before the row is built, because the expected time of use is
          // worked out from it too.
          const stage = index % 3 ? 'done' : head.stage
          const provisionBroad = anyCategory(samples)
          const projectId = samples.establishedProject().id
          // The lines are drawn once, for both the budget and the details. The budget is their
          // real total, which rounding up can lift above the sum asked for here.
          const lines = pricedLines(samples, provisionBroad, samples.whole(800, 6000))
          // Every fourth bill, at index 3, 7 and so on, is administrative: `isSupplier` is "1" and
          // it names no segment.
          const isBusiness = index % 4 !== 3
          // `head` is spread first and `stage` stands last, so the stage settled above wins over
          // the one in `head`.
          return {
            ...head,
            purchaseBill: billNo,
            teamId: samples.accountingTeam().id,
            projectId,
            expectUseTime: `${samples.ahead({ ...head, stage }, 5, 40)} 10:00:00`,
            isSupplier: isBusiness ? '0' : '1',
            provisionBroadType: isBusiness ? 'business' : 'administration',
            provisionBroad,
            businessSegment: isBusiness ? samples.pick(Object.keys(segments)) : '',
            urgentStatus: isBusiness ? 'no' : '',
            purchaseBudgetAmount: totalOf(lines, 'allAmount'),
            purchaseReason: samples.pick(['现场采样需要', '实验室补充耗材', '办公设备更新']),
            remark: '',
            detailList: lines.map(line => ({ ...line, projectId })),
            stage,
          }
        }),
      bill: {
        name: '采购申请',
        type: 'purchase',
        flow: 'dev_erp_purchase_apply_form_001',
        form: '/pages/purchase/ErpPurchaseApplyForm',
        detail: '/pages/synergy/erpPurchaseApplyFormList',
        nodes,
      },
    },

    [tenders]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      coded: { invitationManner: 'bidding_type', businessSegment: 'business_segment' },
      numeric: ['invitationManner', 'projectBudget'],
      children: { detailList: { table: `${tenders}Detail`, key: 'billId', verbs: { allList: 'list' } } },
      number: 'ZB',
      rows: samples =>
        samples.bills(20, 'ZB', 300).map(({ billNo, head }, index) => {
          const stage = index % 3 ? 'done' : head.stage
          const provisionBroad = anyCategory(samples)
          // The budget is the total of these same lines. Opinions and results later copy it from
          // the row, so it also sets the size of their bids.
          const detailList = pricedLines(samples, provisionBroad, samples.whole(12_000, 60_000))
          return {
            ...head,
            purchaseBill: billNo,
            departId: head.proposerDeptId,
            projectId: samples.establishedProject().id,
            projectBudget: totalOf(detailList, 'allAmount'),
            teamId: samples.accountingTeam().id,
            payManner: samples.pick(['货到付款', '分期付款']),
            invitationManner: samples.pick(['1', '2', '3']),
            provisionBroadType: 'business',
            provisionBroad,
            businessSegment: samples.pick(Object.keys(segments)),
            expectUseTime: `${samples.ahead({ ...head, stage }, 10, 60)} 10:00:00`,
            description: samples.pick(['项目进场前集中备货', '年度框架采购', '实验室扩项配套']),
            remark: '',
            purchaseFile: 'upload/工程量清单_1730000000001.pdf',
            detailList,
            stage,
          }
        }),
      bill: {
        name: '招标采购申请',
        type: 'purchase',
        icon: 'tender',
        flow: 'onl_erp_purchase_apply_invitation',
        form: '/pages/purchase/ErpPurchaseApplyInvitationForm',
        detail: '/pages/synergy/erpPurchaseApplyInvitationList',
        nodes,
      },
    },

    [opinions]: {
      verbs: { listOnlyForPop: 'page' },
      title: 'purchaseBill',
      children: {
        detailList: { ...links, table: `${opinions}Detail`, verbs: { allList: 'page' } },
        unitList: { ...bids, table: `${procurement}CalibrationOptionUnit`, verbs: { allList: 'page' } },
      },
      rows(samples) {
        // The list is read once and its length sets the number of bills, which pairs each opinion
        // with one approved tender by index. The first opinion is still at stage 0, so at least
        // two approved tenders are needed for the voiding step to find an approved opinion.
        const settled = approvedTenders(samples)
        return samples.bills(settled.length, 'DBYJ', 240).map(({ billNo, head }, index) => ({
          ...head,
          purchaseBill: billNo,
          employeeId: head.proposer,
          departId: head.proposerDeptId,
          invitationId: settled[index].id,
          teamId: settled[index].teamId,
          remark: '三家比价，按最低价分项定标',
          detailList: [linkTo(settled[index])],
          unitList: bidsFor(samples, settled[index]),
          stage: index ? 'done' : 0,
        }))
      },
      bill: {
        name: '定标意见确认',
        type: 'purchase',
        flow: 'onl_erp_purchase_calibration_opinion',
        detail: '/pages/synergy/ErpPurchaseCalibrationOpinionList',
        nodes,
      },
    },

    [calibrations]: {
      verbs: { gainBillNo: 'number', allList: 'page' },
      title: 'purchaseBill',
      numeric: ['budget', 'totalBidPrice'],
      children: {
        detailList: { ...links, table: `${calibrations}Detail`, verbs: { allList: 'list' } },
        unitList: { ...bids, table: `${calibrations}Unit`, verbs: { allList: 'list' } },
      },
      number: 'DB',
      rows: samples =>
        samples.bills(18, 'DB', 270).map(({ billNo, head }, index) => {
          const settled = approvedTenders(samples)
          // Picks the first approved tender created before this bill, so that a result does not
          // precede its tender; the comparison needs times that sort as text. If none is earlier,
          // the last one is used. Several results may share a tender.
          const tender = settled.find(row => row.createTime < head.createTime) ?? settled.at(-1)!
          // Drawn once, so that `totalBidPrice` matches the units listed. The draw is separate
          // from the one for the opinion, so the dealers for one tender may differ between the
          // two.
          const unitList = bidsFor(samples, tender)
          return {
            ...head,
            purchaseBill: billNo,
            employeeId: head.proposer,
            departId: head.proposerDeptId,
            projectId: tender.projectId,
            teamId: tender.teamId,
            calibrationTime: `${head.createTime.slice(0, 10)} 08:30:00`,
            supplyTime: `${samples.whole(10, 60)} 天`,
            budget: tender.projectBudget,
            totalBidPrice: totalOf(unitList, 'bidding'),
            quoteDescription: '三家供应商报价，两轮谈判后选定价格最低的两家原厂代理商。',
            historyDescription: '',
            differenceDescription: '无差异',
            opinionDescription: '认可品牌、价格与数量',
            remark: '',
            billStatus: samples.pick(['1', '2']),
            detailList: [linkTo(tender)],
            unitList,
            stage: index % 3 ? 'done' : head.stage,
          }
        }),
      bill: {
        name: '定标结果确认',
        type: 'purchase',
        icon: 'tender',
        flow: 'onl_erp_purchase_calibration',
        form: '/pages/purchase/ErpPurchaseCalibrationForm',
        detail: '/pages/synergy/erpPurchaseCalibrationList',
        nodes,
      },
    },

    [requirements]: {
      title: 'purchaseBill',
      coded: { procurementMethod: 'bidding_type' },
      children: { detailList: { table: `${requirements}Detail`, key: 'billId', verbs: { list: 'list' } } },
      rows: samples =>
        samples.bills(4, 'CGXQ').map(({ billNo, head }, index) => {
          // Only the first requirement is still on its way; the date of delivery depends on this
          // stage as well.
          const stage = index ? 'done' : 0
          // The project is kept in a variable because its id and its number must come from the
          // same draw.
          const project = samples.establishedProject()
          // The budget is added up from these lines as priced, before `asAtTheDesk` converts them
          // for the details.
          const lines = pricedLines(samples, anyCategory(samples), samples.whole(5000, 40_000))
          return {
            ...head,
            purchaseBill: billNo,
            teamId: samples.accountingTeam().id,
            projectId: project.id,
            projectNo: project.finalNo,
            provisionBroadType: 'business',
            purchaseBudgetAmount: totalOf(lines, 'allAmount'),
            expectedDeliveryDate: samples.ahead({ ...head, stage }, 10, 40),
            procurementMethod: '3',
            purchaseTitle: '项目进场前集中备货',
            purchaseReason: '现有库存不足以支撑下季度的现场工作',
            detailList: lines.map(line => asAtTheDesk(samples, line)),
            stage,
          }
        }),
      bill: {
        name: '采购需求',
        type: 'purchase',
        flow: 'onl_srm_purchase_apply_form',
        detail: '/pages/synergy/ErpPurchaseApplyInvitationForm',
        nodes,
      },
    },
  },

  // Each call reads only its own table, so their order among themselves is free, but the rows must
  // be there first. Applications and requirements get no voiding bill.
  samples(samples) {
    addVoiding(samples, tenders, 'ZB')
    addVoiding(samples, opinions, 'DBYJ')
    addVoiding(samples, calibrations, 'DB')
  },

  dictionaries: { business_segment: segments, new_business_segment: segments, urgent_status: { yes: '是', no: '否' } },
  coded: { provisionBroadType: 'provision_broad_type' },
})
