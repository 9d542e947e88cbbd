/*
 * Describes the approval bills that share the receivable contract table, told apart by the field
 * values in their fits, and adds the lookups their forms call. New contracts and changes pass the
 * same nodes and share the same handlers for approval and booking, while old-system contracts have
 * the head node alone.
 */
import { bare, refuse } from '../answers'
import { area, type Bill } from '../area'
import { head, informed } from '../nodes'
import { archiveContract, enterPayments } from './contracts'
import { contracts, tasks } from './receivableContracts/paths'
import { addSamples } from './receivableContracts/samples'

const at = (key: string, name: string, role: string) => ({
  name,
  role,
  key,
  page: `/pages/synergy/ErpOmcContractManagerForm?node=${key}`,
})

/**
 * A change is recognised by lx '2' on top of htlx '1'; the plain contract asks for htlx alone.
 */
const receivable = (lx: string, name: string, flow: string): Bill => ({
  name,
  type: 'contract',
  flow,
  form: `/pages/contract/ErpOmcCollectContractManagerForm?lx=${lx}`,
  detail: '/pages/synergy/erpOmcContractManagerList',
  fits: lx === '2' ? { htlx: '1', lx } : { htlx: '1' },
  nodes: [
    head,
    at('tdhskj', '团队核算会计审核', 'accountant'),
    at('rdsh', '经营绩效认定', 'business'),
    at('qrhtgd', '确认合同归档', 'administration'),
    informed,
  ],
  approved: archiveContract,
  books: enterPayments,
})

/**
 * The htlx value picks the word in the name, so '2' gives 老系统付款合同, and is also what the bill is
 * matched on.
 */
const ofOldSystem = (htlx: string): Bill => ({
  name: `老系统${{ 1: '收款', 2: '付款', 3: '框架' }[htlx]}合同`,
  type: 'contract',
  flow: 'dev_erp_omc_old_contract_manager_001',
  detail: '/pages/synergy/erpOmcOldContractManagerList',
  fits: { htlx, isOldSystem: '1' },
  nodes: [head],
})

export default area({
  bills: {
    [contracts]: [
      receivable('1', '项目收款合同', 'dev_erp_omc_contract_manager_001'),
      receivable('2', '收款合同变更', 'dev_erp_omc_contract_manager_006'),
      ...['1', '2', '3'].map(ofOldSystem),
    ],
  },

  samples: addSamples,

  menu: [{ group: '合同管理', title: '项目合同档案', page: '/pages/contract/ErpOmcContractManagerFinalForm' }],

  routes: {
    /** The company's rule is not known here: a contract whose name says "已封账" stands for one that breaks it. */
    [`GET ${contracts}/checkContractById`]: ({ db, query }) => {
      // An unknown id is refused before the name is looked at. A contract without a name passes
      // the check.
      const bill = db.table(contracts).get(query.id) ?? refuse('未找到对应数据！')
      return bill.htmc?.includes('已封账') ? refuse('该项目已封账，不能发起合同申请！') : true
    },
    [`GET ${contracts}Plan/queryLatestList`]: ({ db, query }) =>
      db.table(`${contracts}Plan`).find({ mainId: query.mainId }),
    [`GET ${tasks}/listContractTaskByProjectId`]: ({ db, query }) =>
      bare(db.table(tasks).find({ projectId: query.projectId })),
  },
})
