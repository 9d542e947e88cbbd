/*
 * Declares four bills about contracts whose client is behind with paying: exemption, litigation,
 * transfer and clearing. `bills` turns a prefix, a title and one of the `make…` functions into a
 * table's `rows`: for each bill it looks up a case through `caseOf`, writes the common fields and
 * lets the function add the rest. A case is a contract with its project, tasks and payment nodes,
 * so whatever a bill names belongs together. These records come from tables that aren't declared
 * here and must exist first. Two routes list the contracts and what has been collected on them.
 */
import dayjs from 'dayjs'
import { area, type Fields, type Row } from '../area'
import { head as departmentHead, informed } from '../nodes'
import { paged } from '../paging'
import type { Samples } from '../samples'

const audit = '/api/erp/audit'
const litigation = `${audit}/litigation/erpAuditLitigation`
const clearing = `${audit}/manage/erpAuditManageClearing`
const transfer = `${audit}/auditTransferApplication/erpAuditTransferApplication`
const disclaimer = `${audit}/paybackDisclaimer/paybackDisclaimer`
const contracts = '/api/erp/omc/contractmanager/erpOmcContractManagerFinal'

/**
 * Without `as const`, 'page' would widen to a plain string and no longer pass as a `Verb`.
 */
const rowsIn = (table: string) => ({ table, key: 'mainId', verbs: { list: 'page' } }) as const

/** A project whose client is behind, with all that its bills take over. */
function caseOf(samples: Samples) {
  const { db } = samples
  // Something must have been paid, but less than half: of 100,000, a payment of 30,000 qualifies,
  // while 0 and 50,000 don't.
  const contract = samples.of(
    contracts,
    ({ htlx, bchte, realCollectionPaymentMoney: paid }) => htlx === '1' && paid > 0 && paid < bchte / 2,
  )
  const project = db.record(contract.xmmc)!
  const tasks = db.table('erpOmcProjectTask').find({ projectId: project.id })
  // Both team lists follow the order of the tasks, so the second name belongs to the second id. A
  // team with two tasks stands in them twice.
  return {
    contract,
    project,
    tasks,
    nodes: db.table('erpProgressPaymentNode').find({ contractId: contract.id }),
    teamIds: tasks.map(task => task.productTeam).join(','),
    teamNames: tasks.map(task => db.record(task.productTeam)!.aliasName).join(','),
  }
}
type Case = ReturnType<typeof caseOf>

/**
 * The applicant's fields are split off from the head and handed to `own`, because the kinds of
 * bills store them under different names. On the way `proposerDeptText` becomes
 * `proposerDeptIdText`.
 */
const bills =
  (prefix: string, name: string, date: string, own: (found: Case, head: Fields, samples: Samples) => Fields) =>
  (samples: Samples) =>
    samples
      .bills(12, prefix)
      .map(({ billNo, applicant, head: { proposer, proposerDeptId, proposerDeptText, ...head } }) => {
        const found = caseOf(samples)
        const { project, contract } = found
        // What `own` returns is spread last and wins over the common fields. The title joins four
        // parts by hyphens, with the date in the given pattern: 'YYYY年MM月DD日' ends it like
        // 2026年03月05日.
        return {
          ...head,
          billNo,
          bpmBizTitle: [name, project.projectName, applicant.realname, dayjs(head.createTime).format(date)].join('-'),
          projectId: project.id,
          projectName: project.projectName,
          contractId: contract.id,
          contractName: contract.htmc,
          ...own(found, { proposer, proposerDeptId, proposerDeptIdText: proposerDeptText }, samples),
        }
      })

/**
 * Litigation and clearing call the applicant a handler; the other two bills spread `head` as it
 * is.
 */
const asHandler = (head: Fields) => ({
  handlerId: head.proposer,
  handlerDeptId: head.proposerDeptId,
  handlerDeptIdText: head.proposerDeptIdText,
})

/**
 * Picks four fields instead of spreading the project, whose `id` would otherwise become the
 * bill's.
 */
const toldOf = ({ undertaker, year, signUnit, ownerUnit }: Row) => ({ undertaker, year, signUnit, ownerUnit })

const reminder = (samples: Samples) => samples.pick(['upload/催款函及回执_1730000000071.pdf', ''])

function makeDisclaimer({ project, contract, tasks, nodes, teamIds, teamNames }: Case, head: Fields, samples: Samples) {
  // Each party fills a different field, and its place decides the rest of its row below. Someone
  // who leads several tasks is named once.
  const parties = [
    { exemptionManagementTeam: project.teamName },
    { exemptionUndertaker: project.undertaker },
    { exemptionProjectHead: [...new Set(tasks.map(task => task.projectLeading))].join(',') },
  ]
  // Party 0, 1 and 2 get exemption type '1', '2' and '3' and the payment nodes 1, 2 and 3. The
  // first node is passed over, so the contract needs at least four, or reading `id` throws. All
  // periods begin this month and end 0, 1 or 2 months later. The penalty is 0.2 percent in whole
  // units: 150,000 gives 300.
  return {
    ...head,
    ...toldOf(project),
    projectNo: project.finalNo,
    managementTeam: project.teamName,
    contractAmount: contract.bchte,
    totalAmountReceived: contract.realCollectionPaymentMoney,
    productionTeamId: teamIds,
    productionTeam: teamNames,
    reason: samples.pick(['业主财政资金尚未拨付，已书面承诺下季度支付。', '业主单位改制，付款审批暂停。']),
    taskFile: reminder(samples),
    taskInfoList: tasks.map(task => ({
      category: task.id,
      contractProportion: task.contractRate,
      allocationAmount: task.contractAmount,
      productionTeamId: task.productTeam,
      projectHead: task.projectLeading,
    })),
    disclaimerInfoList: parties.map((party, at) => ({
      ...party,
      paymentName: nodes[at + 1].id,
      amountReceivable: nodes[at + 1].paymentMoney,
      exemptionType: String(at + 1),
      exemptionDateBegin: dayjs().format('YYYY-MM'),
      exemptionDateEnd: dayjs().add(at, 'month').format('YYYY-MM'),
      exemptionPenaltyAmount: Math.round(nodes[at + 1].paymentMoney * 0.002),
    })),
  }
}

/**
 * One row for each payment node; the second always bears the remark about being overdue.
 */
const makeLitigation = ({ project, nodes, teamIds, teamNames }: Case, head: Fields, samples: Samples) => ({
  ...asHandler(head),
  ...toldOf(project),
  finalNo: project.finalNo,
  teamName: project.teamName,
  productTeam: teamIds,
  productTeamName: teamNames,
  litigationInstruction: '成果已交付并通过评审，三次书面催款未果，申请提起诉讼。',
  file: reminder(samples),
  auditLitigationDetail: nodes.map(({ nodeName, paymentMoney }, at) => ({
    paymentNodeName: nodeName,
    paymentMoney,
    remark: at === 1 ? '已逾期六个月' : '',
  })),
})

/**
 * The first two nodes count as invoiced in full. Later ones have null there, not 0, whatever has
 * been collected on them.
 */
const makeTransfer = ({ project, nodes, teamIds, teamNames }: Case, head: Fields, samples: Samples) => ({
  ...head,
  ...toldOf(project),
  projectNo: project.finalNo,
  managementTeam: project.teamName,
  productionTeamId: teamIds,
  productionTeam: teamNames,
  instruction: '尾款长期未回，申请移交审计部统一清收。',
  taskFile: reminder(samples),
  details: nodes.map((node, at) => ({
    paymentName: node.nodeName,
    receivableAmount: node.paymentMoney,
    invoicingAmount: at < 2 ? node.paymentMoney : null,
    refundedAmount: node.realCollectionPaymentMoney,
  })),
})

/**
 * `manageMoney` is 20 percent of what was collected, rounded to two decimals: 1234.56 × 20 is
 * 24691.2, rounded 24691, and so 246.91. A node without collection gets 0 and no remark.
 */
const makeClearing = ({ project, nodes }: Case, head: Fields, samples: Samples) => ({
  ...asHandler(head),
  teamName: project.teamName,
  file: reminder(samples),
  detailList: nodes.map(({ nodeName, paymentMoney, realCollectionPaymentMoney }) => ({
    paymentNodeName: nodeName,
    paymentMoney,
    realCollectionPaymentMoney,
    manageMoney: Math.round(realCollectionPaymentMoney * 20) / 100,
    remark: realCollectionPaymentMoney ? '清收到账' : '',
  })),
})

/**
 * Rows live in tables named by the bill's path and a suffix. `exemptionType` is coded on the rows'
 * table, not on the bill's, and listed as numeric, so the '1' of a sample is answered as 1.
 */
export default area({
  tables: {
    [disclaimer]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'HKMZ',
      children: {
        taskInfoList: rowsIn(`${disclaimer}TaskInfo`),
        disclaimerInfoList: {
          ...rowsIn(`${disclaimer}DisclaimerInfo`),
          coded: { exemptionType: 'exemption_type' },
          numeric: ['exemptionType'],
        },
      },
      rows: bills('HKMZ', '回款免责申请单', 'YYYY-MM-DD', makeDisclaimer),
      bill: {
        name: '回款免责申请',
        type: 'audit',
        flow: 'onl_erp_payback_disclaimer',
        form: '/pages/audit/PaybackDisclaimerForm',
        detail: '/pages/synergy/PaybackDisclaimerForm',
        nodes: [departmentHead, informed],
      },
    },
    [litigation]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'SS',
      children: { auditLitigationDetail: rowsIn(`${litigation}Detail`) },
      rows: bills('SS', '诉讼申请单', 'YYYY年MM月DD日', makeLitigation),
      bill: {
        name: '诉讼申请',
        type: 'audit',
        flow: 'onl_erp_audit_litigation',
        form: '/pages/audit/litigationForm',
        detail: '/pages/synergy/ErpAuditLitigationForm',
        nodes: [departmentHead, informed],
      },
    },
    [transfer]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'YJ',
      children: { details: rowsIn(`${transfer}Info`) },
      rows: bills('YJ', '移交申请', 'YYYY-MM-DD', makeTransfer),
      bill: {
        name: '移交申请',
        type: 'audit',
        flow: 'onl_erp_audit_transfer_application',
        form: '/pages/audit/ErpAuditTransferApplicationForm',
        detail: '/pages/synergy/ErpAuditTransferApplicationForm',
        nodes: [departmentHead, informed],
      },
    },
    [clearing]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'GLJS',
      children: { detailList: rowsIn(`${clearing}Detail`) },
      rows: bills('GLJS', '管理结算费用单', 'YYYY年MM月DD日', makeClearing),
      bill: {
        name: '管理结算费用',
        type: 'audit',
        flow: 'onl_erp_audit_manage_clearing',
        form: '/pages/audit/manageclearingForm',
        detail: '/pages/synergy/ErpAuditManageClearingForm',
        nodes: [departmentHead, informed],
      },
    },
  },

  routes: {
    [`GET ${contracts}/listForAudit`]: 'page',
    'GET /api/erp/progress/erpProgressPayment/listForAudit': ({ db, query }) => {
      // The type is compared strictly with the query's text. A call without `contractType`
      // therefore finds just contracts that have no `htlx` at all.
      const found = db
        .table(contracts)
        .some(query.contractId)
        .filter(row => row.htlx === query.contractType)
      // Paging comes after the filter, so pages are cut from matching contracts. The contract's
      // `id` is answered as `contractId`, and nothing else of the record but the sum goes out.
      return paged(
        found.map(({ id, realCollectionPaymentMoney }) => ({ contractId: id, realCollectionPaymentMoney })),
        query,
      )
    },
  },
})
