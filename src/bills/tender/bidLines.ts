/*
 * Label and value pairs for showing a bid as plain lines, in three groups: the project, the tender
 * agency and the summary. Each function only reads the bill it is given and keeps a fixed order.
 */
import { place, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { ArchivedBid, Bid } from './bid'

export const projectLines = (bill: Shown<Bid>): Line[] => [
  ['项目名称', bill.projectName],
  ['项目承接人', bill.undertaker_dictText],
  ['业绩归属年度', bill.year],
  ['项目地址', place(bill.projectAddress, bill.detailedAddress)],
  ['经营团队', bill.businessTeam_dictText],
]

export const agentLines = (bill: ArchivedBid): Line[] => [
  ['招标代理机构', bill.tenderAgent],
  ['招标代理联系人', bill.tenderAgentLinkman],
  ['招标代理联系方式', bill.tenderAgentTel],
]

export const summaryLines = (bill: Bid): Line[] => [
  ['项目公示信息', bill.projectPublicity],
  ['投标内容概要', bill.tenderContent],
]
