/*
 * Covers projects that are prepared before they are formally established. makePrepared derives
 * sample bills from existing projects, as if each had a second phase. When a bill is approved,
 * registerPrepared adds a project with status '1' to the register, translating the bill's field
 * names into the register's. The project keeps the bill's id in prepareProjectId, and
 * projectBills.ts follows that id to find the categories.
 */
import { convertCurrency } from '../../src/utils/capitals'
import { area, type Row } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import type { Samples } from '../samples'

const prepared = '/api/erp/omc/prepareproject/erpOmcPrepareProject'

/**
 * Adds a new project on each call. The status '1' marks it as prepared, and its finalNo is the
 * bill number until an application is approved. The owner's enterpriseType is looked up at this
 * moment and stays undefined when the owner has no record.
 */
function registerPrepared(bill: Row, db: Db) {
  db.table('erpOmcProject').add({
    status: '1',
    changeStatus: 'unchanged',
    isOldSystem: '0',
    isBidding: '0',
    prepareProjectId: bill.id,
    finalNo: bill.billNo,
    proposer: bill.proposer,
    proposerDeptId: bill.proposerDeptId,
    projectName: bill.mc,
    teamName: bill.ywtd,
    businessCompanyId: bill.businessCompanyId,
    undertaker: bill.cjr,
    signUnit: bill.qddw,
    year: bill.yjgsnd,
    ownerUnit: bill.yzdw,
    enterpriseType: db.record(bill.yzdw)?.enterpriseType,
    contacts: bill.lxr,
    contactTel: bill.lxdh,
    areaCode: bill.ssq,
    projectAddress: bill.projectAddress,
    projectSource: bill.xmly,
    estimatedContractAmount: bill.yjhte,
    estimatedContractcapitalChineseAmount: bill.dx,
    establishReason: bill.lxsyjsm,
    attachment: bill.xgfj,
  })
}

function makePrepared(samples: Samples) {
  return samples.bills(8, 'YLX').map(({ billNo, head }, index) => {
    // One existing project supplies team, companies, contact, address and amount, so the values of
    // a bill fit each other.
    const like = samples.of('erpOmcProject')
    const mc = `${like.projectName}（二期）`
    // Takes at most two seals, and those of the signing company alone. If it has none, sealIds
    // becomes an empty text.
    const seals = samples.db.table('erpSealCertificateFileManage').find({ sealCompany: like.signUnit }).slice(0, 2)
    // Spread into the bill only when sealing is wanted. Positions 2 and 5 have isSeal '0' and lack
    // these fields; the other six have them.
    const sealing = {
      signSealWay: 'offline',
      lendYn: '0',
      quantity: '3',
      userExplain: '报价函加盖公章，一式三份',
      sealIds: seals.map(seal => seal.id).join(','),
      signFile: 'temp/报价函.pdf',
    }
    // The fields after head replace its values, which is how position 7 loses its stage. The
    // amount in words is converted from the very figure stored in yjhte, so the two agree. Even
    // positions come with an attached file, odd ones without.
    return {
      ...head,
      // The last one is still a draft.
      stage: index === 7 ? undefined : head.stage,
      billNo,
      mc,
      bpmBizTitle: mc,
      ywtd: like.teamName,
      businessCompanyId: like.signUnit,
      cjr: like.undertaker,
      qddw: like.signUnit,
      yjgsnd: like.year,
      yzdw: like.ownerUnit,
      lxr: like.contacts,
      lxdh: like.contactTel,
      ssq: like.areaCode,
      projectAddress: like.projectAddress,
      xmly: like.projectSource,
      yjhte: like.estimatedContractAmount,
      dx: convertCurrency(like.estimatedContractAmount),
      lxsyjsm: '业主已完成内部立项，计划下月启动比选。',
      xgfj: index % 2 ? '' : 'temp/业主询价函.pdf',
      isSeal: index % 3 === 2 ? '0' : '1',
      ...(index % 3 !== 2 && sealing),
      itemList: [
        { ywfl: 'B0101', ywmc: '环境咨询/环境影响评价' },
        { ywfl: 'B0301', ywmc: '环境监测/现状监测' },
      ],
    }
  })
}

/**
 * Items live in a table of their own, tied to the bill by mainId. The approved hook sits on the
 * bill, so a project enters the register through approval and not through saving.
 */
export default area({
  tables: {
    [prepared]: {
      numeric: ['isSeal', 'lendYn', 'yjgsnd', 'yjhte'],
      coded: { isSeal: 'yn', lendYn: 'yes_no', signSealWay: 'seal_way', yjgsnd: 'yjgsnd', xmly: 'xmly_type' },
      title: 'mc',
      number: 'YLX',
      children: { itemList: { table: `${prepared}Item`, key: 'mainId', verbs: { listAll: 'page' } } },
      rows: makePrepared,
      bill: {
        name: '预立项申请',
        type: 'project',
        flow: 'dev_erp_omc_prepare_project_001',
        form: '/pages/project/ErpOmcPrepareProjectForm',
        detail: '/pages/synergy/erpOmcPrepareProjectDetail',
        nodes: [head, { name: '经管中心审批', role: 'business' }, informed],
        approved: registerPrepared,
      },
    },
  },
})
