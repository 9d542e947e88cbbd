/*
 * Defines the bill that hands a project over, together with the card for its payment rows. Picking
 * a project fills the shared entries through `commonEntries`, adds the project's number and teams,
 * and turns the contract's payment nodes into `Balance` rows. The amounts are copied from the
 * nodes as they are, and `balanceRow` offers no fields to edit them.
 */
import { erpAuditTransferApplicationApi as api } from '@/api'
import type { RowKind } from '@/frames/form'
import type { Amount } from '@/utils/money'
import { byProposer, registeredName, type AuditKind } from './auditBill'
import { commonEntries, contractWithNodes, ProjectBill, readProductionTeams } from './project'

/** How one payment node stands when the project is handed over. */
interface Balance {
  paymentName?: string | null
  receivableAmount: Amount
  invoicingAmount: Amount
  /**
   * Comes from the node's `realCollectionPaymentMoney`: money that was collected, which the card
   * labels 已回款金额, not money paid back.
   */
  refundedAmount: Amount
}

/** Hands a project over. */
class Transfer extends ProjectBill {
  proposer = ''
  proposerDeptId = ''
  proposerDeptIdText?: string
  override projectName: string | null = ''
  override contractName: string | null = ''
  projectNo: string | null = ''
  managementTeam: string | null = ''
  /**
   * Comma-separated ids with one place for each task, so the same team can occur more than once.
   */
  productionTeamId = ''
  productionTeam = ''
  instruction = ''
  taskFile: string | null = null
  details: Balance[] = []
}

export const transfer: AuditKind<Transfer> = {
  record: Transfer,
  api,
  head: byProposer,
  title: { prefix: '移交申请', project: registeredName, date: 'YYYY-MM-DD' },
  rows: { details: api.queryErpAuditTransferApplicationInfo },
  attachments: 'taskFile',
  dictionaries: ['teamId', 'projectId'],
  async fromProject(project, dictionaries) {
    // Neither read needs the other's answer, so the two run side by side. If one of them rejects,
    // the whole pick rejects and brings no entries.
    const [{ contract, nodes }, teams] = await Promise.all([
      contractWithNodes(project),
      readProductionTeams(project, dictionaries),
    ])
    // Passing null makes missing values of the project or contract null here, although the class
    // starts these fields as empty strings.
    return {
      ...commonEntries(project, contract, null),
      projectNo: project.finalNo ?? null,
      managementTeam: project.teamName ?? null,
      productionTeamId: teams.ids,
      productionTeam: teams.names,
      details: nodes.map(node => ({
        paymentName: node.nodeName,
        receivableAmount: node.paymentMoney,
        refundedAmount: node.realCollectionPaymentMoney,
        invoicingAmount: node.invoicePaidAmount,
      })),
    }
  },
  process: {
    flowCode: 'onl_erp_audit_transfer_application',
    formUrl: 'erp/audit/auditTransferApplication/modules/ErpAuditTransferApplicationForm',
    formUrlMobile: '/pages/synergy/ErpAuditTransferApplicationForm',
    beanName: 'erpAuditTransferApplicationServiceImpl',
  },
}

export const balanceRow: RowKind<Balance> = {
  name: '款项',
  lines: row => [
    ['款项名称', row.paymentName],
    ['应收金额（元)', row.receivableAmount],
    ['已开票金额', row.invoicingAmount],
    ['已回款金额', row.refundedAmount],
  ],
  can: { remove: false },
  words: { none: '暂无相关数据' },
}
