/*
 * Sets up pay contracts, framework contracts and the purchase orders under them. The contract
 * bills all live in the one `contracts` table and are told apart by their `fits` values; each
 * change bill is a spread of its base bill with a few fields replaced. The `srm` path is a second
 * address of that table, and its edit route writes to `contracts` directly. Sample rows come from
 * the samples module, through `addSamples` for contracts and `makeOrders` for orders.
 */
import { refuse, say } from '../answers'
import { area, type Bill } from '../area'
import { head, informed } from '../nodes'
import { archiveContract, enterPayments } from './contracts'
import { addSamples, contracts, makeOrders, paidProjects, terms } from './frameworkAndPayContracts/samples'

const srm = '/api/erp/srm/omc/contract/manager'

/**
 * Builds the key and the page address from one value, so that a node and the `node` parameter of
 * its page can't differ.
 */
const atSrm = (key: string) => ({ key, page: `/pages/synergy/erpOmcPayContractManagerFormBack?node=${key}` })

/**
 * The change bill below spreads this one, so an edit to the nodes, `approved` or `books` reaches
 * both. It also keeps this `flow`, whereas the framework change names its own.
 */
const pay: Bill = {
  name: '项目付款合同',
  type: 'contract',
  flow: 'dev_erp_omc_contract_manager_003',
  form: '/pages/contract/ErpOmcPayContractManagerForm',
  detail: '/pages/synergy/erpOmcPayContractManagerList',
  fits: { htlx: '2' },
  nodes: [
    { ...head, page: '/pages/synergy/erpOmcPayContractManagerForm' },
    { name: '合同管理员审核', role: 'administration', page: '/pages/synergy/erpOmcPayContractManagerListBack' },
    { name: '团队核算会计审核', role: 'accountant', ...atSrm('tdhskj') },
    { name: '合同管理员归档', role: 'administration', ...atSrm('htgly') },
    informed,
  ],
  approved: archiveContract,
  books: enterPayments,
}

/**
 * Shares `archiveContract` with `pay` but has no `books`, and its change bill inherits that.
 */
const framework: Bill = {
  name: '框架合同',
  type: 'contract',
  flow: 'dev_erp_omc_contract_manager_004',
  form: '/pages/contract/ErpOmcContractApplicationForm',
  detail: '/pages/synergy/ErpOmcContractApplicationList',
  fits: { htlx: '3' },
  nodes: [
    head,
    { name: '确认合同归档', role: 'administration', page: '/pages/synergy/ErpOmcContractApplicationListBack' },
    informed,
  ],
  approved: archiveContract,
}

const ofContract = { verbs: { allList: 'page' } } as const
/**
 * Adds the table path and `mainId`, the field that ties a child row to its order.
 * `ofOrder('srmOrderPayPlan')` points to `/api/erp/srm/order/srmOrderPayPlan`.
 */
const ofOrder = (name: string) => ({ ...ofContract, table: `/api/erp/srm/order/${name}`, key: 'mainId' })

export default area({
  tables: {
    [srm]: { sameAs: contracts, verbs: { queryById: 'record' } },
    [paidProjects]: ofContract,
    [terms]: ofContract,
    '/api/erp/srm/order/srmPurchaseOrder': {
      title: 'billNo',
      coded: { orderType: 'srm_order_type', changeType: 'srm_order_change_type', feeType: 'srm_fee_type' },
      children: {
        materials: {
          ...ofOrder('srmOrderMaterialDetail'),
          coded: { holdingAttribute: 'srm_holding_attribute' },
        },
        payments: { ...ofOrder('srmOrderPayPlan'), coded: { contractPayment: 'contract_payment' } },
      },
      rows: makeOrders,
      // An order holds only the task's id. The text is looked up from it and stays undefined if
      // there is no such record.
      derive: ({ taskId }, db) => ({ taskId_dictText: db.record(taskId)?.billNo }),
      bill: {
        name: '采购订单',
        type: 'contract',
        flow: 'onl_srm_purchase_order',
        detail: '/pages/synergy/ErpOmcPayContractManagerOrderForm',
        nodes: [head, informed],
      },
    },
  },

  bills: {
    [contracts]: [
      pay,
      {
        ...pay,
        name: '付款合同变更',
        form: '/pages/contract/ErpOmcPayContractManagerChangeForm',
        fits: { htlx: '2', lx: '2' },
      },
      framework,
      {
        ...framework,
        name: '框架合同变更',
        flow: 'dev_erp_omc_contract_manager_005',
        form: '/pages/contract/ErpOmcContractApplicationChangeForm',
        fits: { htlx: '3', lx: '2' },
      },
    ],
  },

  samples: addSamples,

  dictionaries: {
    srm_order_type: ['标准订单', '框架订单'],
    srm_order_change_type: ['数量变更', '订单终止'],
    srm_holding_attribute: ['自有', '租赁'],
  },

  coded: { invoiceType: 'invoice_type' },

  routes: {
    /** The company's rule is not known here: a contract above its task's amount stands for one that breaks it. */
    [`GET ${contracts}/verify`]: ({ db, query }) => {
      // Relies on `refuse` not returning, as the next line reads `bill` at once. Amounts are
      // compared as numbers because they can be text, and as text '90000' would rank above
      // '200000'. An amount equal to the task's passes, and an unknown task gives NaN, with which
      // no comparison is true.
      const bill = db.table(contracts).get(query.id) ?? refuse('未找到对应数据！')
      return Number(bill.bchte) > Number(db.record(bill.taskId)?.contractAmount)
        ? refuse('合同金额超出任务的委外预算！')
        : true
    },
    'GET /api/erp/omc/contractmanager/payment/erpOmcContractManager/companyByFeeTypeAndProject': ({ db, query }) =>
      (query.feeType === '1' && db.record(query.taskId)?.productCompanyId) || db.record(query.teamId)?.belongCompanyId,
    /** Its plan is the bill's own. The other three lists can't be changed on the phone. */
    [`PUT ${srm}/edit`]: ({ db, body }) => {
      // Spread after the body, these undefined values replace whatever the request sent for the
      // three lists.
      const unchanged = { projectList: undefined, contractTerms: undefined, purchaseContractSupplies: undefined }
      // The request calls the plan `purchaseContractPayments`, while the contract row keeps it as
      // `planList`, so it is taken out and stored under that name.
      const { purchaseContractPayments: planList, ...bill } = { ...body, ...unchanged }
      if (!db.table(contracts).edit(bill.id, { ...bill, planList })) refuse('未找到对应数据！')
      return say('编辑成功！')
    },
  },
})
