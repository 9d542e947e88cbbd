/*
 * Says which entries of a receivable contract are open and which are required at a node. Both
 * answers are looked up in tables by the node's name, and a node without an entry opens nothing
 * and requires just the common list.
 */
import type { Path } from '@/frames/form'
import { mayChangePlan } from '../terms'
import type { Receivable } from './receivable'

type Entries = Path<Receivable>[]

/**
 * `isAllotting` compares by identity, so both nodes must refer to this very array. A copy with the
 * same entries would no longer count.
 */
const allotment: Entries = ['businessPerformance', 'classList', 'planList']
const filing: Entries = ['qdrq', 'contractOrgFile', 'sfcd', 'cdfs', 'contractFileType']

const open: Record<string, Entries | undefined> = {
  tdhskj: ['confirmIncomeMethod', 'rateList'],
  rdsh: allotment,
  rdqr: allotment,
  // prettier-ignore
  qrhtgd: [
    ...filing,
    'htmc', 'jytd', 'yjgsnd', 'yzdw', 'lxr', 'lxfs', 'ownerRole', 'fwqx', 'fwqxEnd',
    'bchte', 'sfbgkxxx', 'masterCopy', 'bz', 'yjxx', 'contractChangeReason', 'xgfj',
    'entrustList', 'trusteeList', 'classList', 'planList',
  ],
}

// prettier-ignore
const everywhere: Entries = [
  'htbh', 'proposer', 'proposerDeptId', 'createTime', 'htmc', 'htlx', 'xmmc', 'jytd', 'yjgsnd', 'qddw',
  'isFrameContract', 'frameContractId', 'xmcjr', 'yzdw', 'ownerRole', 'fwqx', 'fwqxEnd', 'bchte', 'businessPerformance',
  'sfyz', 'noFormalContract', 'signSealWay', 'yzlx', 'yyfs', 'signFile', 'masterCopy', 'contractChangeReason',
]
const asked: Record<string, Entries | undefined> = { tdhskj: ['confirmIncomeMethod'], qrhtgd: filing }

export const openAt = (node: string) => open[node] ?? []
export const requiredAt = (node: string) => [...everywhere, ...(asked[node] ?? [])]

/** These nodes divide the amount anew, by the project's tasks and the contract's plan as they are now. */
export const isAllotting = (node: string) => open[node] === allotment

/**
 * Where the amount is divided anew, the plan is open whatever the bill says. At another node two
 * things must hold: the node lists `planList`, and `mayChangePlan` agrees.
 */
export const isPlanOpenAt = (node: string, bill: Receivable) =>
  isAllotting(node) || (openAt(node).includes('planList') && mayChangePlan(bill))
