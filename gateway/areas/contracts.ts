/*
 * Sets up the contract archive, the contract bills and the payment nodes, and holds the steps that
 * turn a bill into an archived contract. For one bill, archiveContract has to run before
 * enterPayments: a new contract is found by the htbh that archiving stores, and the receivable
 * amount is read from the archived row. The sample contracts are derived from projects with status
 * '2', and countContracts reads the same archive.
 */
import { area, type Child, type Row } from '../area'
import type { Db } from '../db'
import type { Samples } from '../samples'

const archive = '/api/erp/omc/contractmanager/erpOmcContractManagerFinal'
const bills = '/api/erp/omc/contractmanager/erpOmcContractManager'
const paymentNodes = '/api/erp/progress/erpProgressPaymentNode'

/** A bill's rows, or with "Final" the archive's. */
function rowsOf(final: '' | 'Final'): Record<string, Child> {
  // With 'Final', listed('Entrust') names the table erpOmcContractManagerEntrustFinal; with '' it
  // names erpOmcContractManagerEntrust. The rate table has another base name, key and verb, so it
  // is written out below instead.
  const listed = (name: string) => ({ table: bills + name + final, key: 'mainId', verbs: { listAll: 'page' } }) as const
  const flags = { isFk: 'yes_no', isSk: 'yes_no', isSignSeal: 'yes_no' }
  return {
    entrustList: { ...listed('Entrust'), coded: flags },
    trusteeList: { ...listed('Trustee'), coded: flags },
    planList: {
      ...listed('Plan'),
      coded: { contractPayment: 'contract_payment' },
      children: { planTaskList: { table: `${bills}PlanTask${final}`, key: 'planId', within: 'list' } },
    },
    classList: listed('Class'),
    rateList: {
      table: `/api/erp/omc/contractmanager/erpOmcContractRate${final}`,
      key: 'contractId',
      verbs: { list: 'page' },
      coded: { taxRate: 'contract_rate_type' },
    },
  }
}

const coded = {
  bglx: 'bglx_type',
  sfbgkxxx: 'yn',
  isFrameContract: 'is_frame_contract',
  ownerRole: 'owner_role',
  confirmIncomeMethod: 'confirm_income_method',
  distributionMethod: 'distribution_method',
  sfyz: 'yn',
  noFormalContract: 'YES_OR_NO',
  signSealWay: 'seal_way',
  yzlx: 'yzlx_type',
  sfcd: 'yn',
  contractFileType: 'contract_file_type',
  feeType: 'fee_type',
  contractType: 'srm_contract_type',
  isCategoryType: 'yn',
  provisionType: 'provision_type',
  glskht: 'yn',
}

/** Contract types: 1 receivable, 2 payable, 3 framework. */
function makeContracts(samples: Samples) {
  const projects = samples.db.table('erpOmcProject').rows.filter(row => row.status === '2')
  // At least one supplier must match once a payable contract is made: with an empty list, index %
  // 0 is NaN and reading the seller's id throws.
  const sellers = samples.db.table('erpPurchaseSupplier').rows.filter(row => /检测|勘察/.test(row.enterpriseName))
  const contract = (project: (typeof projects)[number], htlx: '1' | '2' | '3', index: number) => {
    const whole = Number(project.estimatedContractAmount)
    // A payable contract is worth 10 to 25 percent of the project's estimate, the other two types
    // the whole of it.
    const bchte = htlx === '2' ? samples.money(whole * 0.1, whole * 0.25) : whole
    // Between nothing and 95 percent has been collected, so no sample contract is fully paid.
    const collected = Math.round(Number(bchte) * samples.pick([0, 0.3, 0.5, 0.95]))
    // The project's undertaker must be an existing user, because the department ids below are read
    // from that user.
    const handler = samples.db.table('/api/erpmng/sys/user').rows.find(user => user.empId === project.undertaker)!
    // A project of 2025 at index 0 gets HT202510001 for type 1: year, type, then the position in
    // four digits. xmmc holds the project's id and stays blank for a framework contract. The isFk
    // and isSk flags swap sides for type 2. The four shares make up 100 percent, so 100,000 splits
    // into 30,000, 40,000, 25,000 and 5,000. Collected money is booked on the first node only, up
    // to its amount: of 50,000 collected, that node shows 30,000.
    return {
      createTime: project.createTime,
      finalNo: `HT${project.year}${htlx}${String(index + 1).padStart(4, '0')}`,
      htmc: `${project.projectName}${{ 1: '技术服务合同', 2: '分包合同', 3: '框架协议' }[htlx]}`,
      htlx,
      xmmc: htlx === '3' ? '' : project.id,
      xmbh: project.finalNo,
      qddw: project.signUnit,
      yzdw: project.ownerUnit,
      jytd: project.teamName,
      xmcjr: project.undertaker,
      proposer: project.undertaker,
      proposerDeptId: handler.deptId,
      handlerId: project.undertaker,
      handlerDeptId: handler.deptId,
      yjgsnd: project.year,
      qdrq: project.createTime.slice(0, 10),
      bchte: Number(bchte),
      receivablesPaymentMoney: Number(bchte),
      realCollectionPaymentMoney: collected,
      status: samples.pick(['2', '2', '3', '7']),
      changeStatus: 'unchanged',
      entrustList: [
        htlx === '2'
          ? { khdaId: sellers[index % sellers.length].id, isFk: '0', isSk: '1' }
          : { khdaId: project.ownerUnit, isFk: '1', isSk: '0' },
      ],
      trusteeList: [{ gsdaId: project.signUnit, isFk: htlx === '2' ? '1' : '0', isSk: htlx === '2' ? '0' : '1' }],
      paymentNodes:
        htlx === '1'
          ? [30, 40, 25, 5].map((share, at) => ({
              nodeName: ['预付款', '初稿款', '评审通过款', '质保金'][at],
              nodeDesc: ['合同签订后 15 日内', '提交初稿后 15 日内', '专家评审通过后 30 日内', '验收满一年后'][at],
              paymentMoney: Math.round(Number(bchte) * share) / 100,
              preCollectionDate: samples.date(at * 60 - 90, at * 60 - 60),
              realCollectionPaymentMoney: at === 0 ? Math.min(collected, Math.round(Number(bchte) * share) / 100) : 0,
              deductMoney: 0,
            }))
          : [],
    }
  }
  // Each project gets a receivable contract. Those at index 1, 5, 9 also get a payable one, and
  // those at 2, 8, 14 a framework one; no project gets both, as the first are odd and the second
  // even.
  return projects.flatMap((project, index) => [
    contract(project, '1', index),
    ...(index % 4 === 1 ? [contract(project, '2', index)] : []),
    ...(index % 6 === 2 ? [contract(project, '3', index)] : []),
  ])
}

/** The archive has the type as a text, however a form has sent it. A change takes its contract's place. */
export function archiveContract(bill: Row, db: Db) {
  // A change bill points to its contract through caId and keeps that contract's number. A first
  // contract has no such record and takes the number from the bill.
  const finalNo = db.record(bill.caId)?.finalNo ?? bill.htbh
  const state = { status: '2', changeStatus: 'unchanged' }
  // The state is spread after the bill so that the bill's own status cannot get into the archive.
  // Type '1' as text also suits strict comparisons such as the one that picks contracts for the
  // invoice samples.
  db.table(archive).enter({ ...bill, ...state, finalNo, htlx: String(bill.htlx) }, bill.caId)
}

/** What is invoiced and claimed are the plan's payments. One that a change keeps, keeps what has been booked on it. */
export function enterPayments({ caId, htbh, planList }: Row, db: Db) {
  // A new contract has no caId to go by and is looked up by its number. If neither search finds a
  // row, contract.id throws below.
  const contract = db.record(caId) ?? db.table(archive).find({ htbh })[0]
  const nodes = db.table(paymentNodes)
  const before = nodes.find({ contractId: contract.id })
  const unbooked = { invoicePaidAmount: 0, realCollectionPaymentMoney: 0, deductMoney: 0 }
  // Payments are matched by name. If 预付款 goes from 30,000 to 40,000, its node keeps its booked
  // amounts and gets the new paymentMoney, since the plan's fields are spread over the old node. A
  // name not seen before starts with zeros. Old nodes that the plan no longer names are not
  // carried into the list.
  const payments = (planList as Row[]).map(row => ({
    ...(before.find(node => node.nodeName === row.kxmc) ?? unbooked),
    nodeName: row.kxmc,
    nodeDesc: row.kxjdsm,
    contractPaymentType: row.contractPaymentType,
    paymentMoney: Number(row.je),
    preCollectionDate: row.kxrq || null,
  }))
  // The contract's total is taken from bchte, not summed from the payments.
  db.table(archive).edit(contract.id, {
    paymentNodes: payments,
    receivablesPaymentMoney: Number(contract.bchte),
    realCollectionPaymentMoney: contract.realCollectionPaymentMoney ?? 0,
  })
}

/**
 * Without an xmmc the count is 0; otherwise framework contracts, whose xmmc is blank, would match
 * a blank project. The type is compared as text, so 1 and '1' both count.
 */
export const countContracts = (db: Db, xmmc?: string, htlx = '1') =>
  db.table(archive).rows.filter(row => xmmc && row.xmmc === xmmc && String(row.htlx) === htlx).length

/** The archive of contracts, and the one table in which the bills of all three types lie. */
export default area({
  tables: {
    [archive]: {
      verbs: { list: 'page', list2: 'page', queryById: 'record', queryByIds: 'records' },
      title: 'htmc',
      coded: { ...coded, status: 'project_contract_final_status' },
      children: {
        paymentNodes: { table: paymentNodes, key: 'contractId' },
        ...rowsOf('Final'),
      },
      rows: makeContracts,
    },
    [bills]: {
      verbs: { list: 'page' },
      title: 'htbh',
      number: 'HT',
      coded,
      children: rowsOf(''),
      // Both lookups are optional: a bill that changes no contract or belongs to no task gets
      // undefined texts instead of an error.
      derive: ({ caId, taskId }, db) => ({
        caId_dictText: db.record(caId)?.finalNo,
        taskId_dictText: db.record(taskId)?.billNo,
      }),
    },
    [paymentNodes]: {
      title: 'nodeName',
      verbs: { queryListByContractId: 'list', queryById: 'record', queryByIds: 'records' },
    },
  },
  dictionaries: {
    htlx_type: ['收款合同', '付款合同', '框架合同'],
    project_contract_final_status: { 2: '已归档', 3: '变更中', 7: '已终止' },
  },
  numeric: ['lx', 'sfyz', 'isFk', 'isSk', 'distributionMethod', 'isRelatedTask', 'isRelatedTaskNode'],
  coded: { htlx: 'htlx_type', yjgsnd: 'yjgsnd' },
})
