/*
 * Defines the litigation bill: its record, the way a project fills it, its check and the rows for
 * its claims. `fromProject` makes one claim for each payment node of the collection contract. The
 * row editor can then change the amount and the remark, but a claim can't be removed.
 */
import { erpAuditLitigationApi as api } from '@/api'
import { fields } from '@/fields'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import type { Line } from '@/frames/detail'
import { money, type Amount } from '@/utils/money'
import { byHandler, type AuditKind } from './auditBill'
import { commonEntries, contractWithNodes, ProjectBill, readProductionTeams } from './project'

/** What is sued for on one payment node. */
interface Claim {
  paymentNodeName?: string | null
  /**
   * Comes from the payment node as it was read, and becomes a text once the row has been opened.
   */
  paymentMoney: Amount
  remark?: string | null
}

/** Asks for legal action over a project's receivables. */
export class Litigation extends ProjectBill {
  handlerId = ''
  handlerDeptId = ''
  handlerDeptIdText?: string
  /**
   * The overrides narrow the inherited optional names to a text or null, starting out empty.
   */
  override projectName: string | null = ''
  override contractName: string | null = ''
  finalNo = ''
  teamName = ''
  productTeam = ''
  productTeamName = ''
  litigationInstruction = ''
  file: string | null = null
  auditLitigationDetail: Claim[] = []
}

/**
 * The dictionary text wins over the name stored in the bill, both in the title and in `body`. A
 * bill without that text falls back to its own name.
 */
const projectNameOf = (bill: Shown<Litigation>) => bill.projectId_dictText || bill.projectName

export const litigation: AuditKind<Litigation> = {
  record: Litigation,
  api,
  head: byHandler,
  title: { prefix: '诉讼申请单', project: projectNameOf, date: 'YYYY年MM月DD日' },
  rows: { auditLitigationDetail: api.queryErpAuditLitigationDetail },
  attachments: 'file',
  dictionaries: ['teamId'],
  async fromProject(project, dictionaries) {
    // Both reads have to succeed before any entry is returned. A project without a contract, or
    // whose contract has no nodes, ends up with an empty list of claims.
    const [{ contract, nodes }, teams] = await Promise.all([
      contractWithNodes(project),
      readProductionTeams(project, dictionaries),
    ])
    return {
      ...commonEntries(project, contract, ''),
      finalNo: project.finalNo ?? '',
      teamName: project.teamName ?? '',
      productTeam: teams.ids,
      productTeamName: teams.names,
      auditLitigationDetail: nodes.map(node => ({ paymentNodeName: node.nodeName, paymentMoney: node.paymentMoney })),
    }
  },
  // The name is replaced in a copy, so the open bill keeps the one it has.
  body: bill => ({ ...bill, projectName: projectNameOf(bill) }),
  process: {
    flowCode: 'onl_erp_audit_litigation',
    formUrl: '/erp/audit/litigation/modules/ErpAuditLitigationForm',
    formUrlMobile: '/pages/synergy/ErpAuditLitigationForm',
    beanName: 'ErpAuditLitigationFlow',
  },
}

/** The number 0 is no amount; "0.00", which has been through the editor, is one. */
export const checkLitigation = ({ contractId, auditLitigationDetail: claims }: Litigation) =>
  (!contractId && '该项目还未签收款合同!') || (claims.some(claim => !claim.paymentMoney) && '请完善诉讼信息!')

/**
 * Also serves as the `lines` of `claimRow`, so a change here shows in the form's rows too.
 */
export const claimLines = (claim: Claim): Line[] => [
  ['款项名称', claim.paymentNodeName],
  ['应收金额（元)', claim.paymentMoney],
  ['备注', claim.remark],
]

export const claimRow: RowKind<Claim> = {
  name: '款项',
  lines: claimLines,
  // This changes the claim itself and not just its display: 12.34 becomes "12.34", and a 0 becomes
  // a text that `checkLitigation` lets through.
  onOpen: claim => (claim.paymentMoney = money(claim.paymentMoney)),
  fields(claim) {
    const f = fields(claim)
    return [
      f.shown('paymentNodeName', '款项名称'),
      f.money('paymentMoney', '应收金额(元)', { required: true }),
      f.area('remark', '备注'),
    ]
  },
  can: { remove: false },
  words: { edit: '编辑', close: '取消', none: '暂无相关数据' },
}
