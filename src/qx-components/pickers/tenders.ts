import {
  erpOmcPlatformAccountFinalList,
  erpOmcPlatformAccountFinalQueryById,
  erpOmcPlatformAccountFinalQueryByIds,
  erpOmcProjectTaskList,
  erpOmcTenderFinalId,
  erpOmcTenderFinalIds,
} from '@/api'
import { request, type Envelope, type PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import { lastFirst } from '@/utils/keys'
import type { Amount } from '@/utils/money'
import { byId, like, picker, whenSet, type Entries } from '../pickerEngine/definition'

type TenderAgent = Entries<{ tenderAgent: string; tenderAgentLinkman: string; tenderAgentTel: string }>

/** A tender of the archive. */
export type ArchivedTenderRecord = Entries<{
  /** Its number in the archive. */
  finalNo: string
  /** The number of the bill that made it. */
  tenderCode: string
  remarks: string

  prepareProjectId: string
  projectName: string
  projectType: Code
  year: Code
  undertaker: string
  businessTeam: string
  businessCompanyId: string
  /** Province, city and district, joined by ",". */
  projectAddress: string
  detailedAddress: string
  estimatedContractAmount: Amount

  ownerUnit: string
  enterpriseType: Code
  ownerLinkman: string
  ownerTel: string

  biddingMethod: Code
  entriesEndDate: string
  tenderEndDate: string
  controlPrice: Amount
  entryFee: Amount
  tenderBond: Amount
  projectPublicity: string
  tenderContent: string
  tenderFile: string
  /** The review of its files: only `queryByIdContainTenderFile` tells it. */
  tenderFileFinal: TenderAgent

  tenderUnit: string
  tenderDept: string
  tenderPerson: string
  needHelp: Code
  helperIds: string
  isTeamwork: Code
  teamworkPerson: string
}>

/** `qSelectOmcProjectTenderInput` */
export const tenders = picker({
  page: '/pages/common/selectOmcProjectTender',
  query: {
    isBid: 0,
    isResult: false,
    tenderUnit: '',
    queryType: '',
    dataIsolation: '',
    dataType: '',
    /** The prepared project. */
    projectId: '',
    /** What the field shows. */
    name: 'finalNo' as keyof ArchivedTenderRecord & string,
    /** Another endpoint than the usual one that reads a chosen tender. */
    apiListUrl: '',
  },
  list: ({ projectId: prepareProjectId, name: _name, apiListUrl: _url, ...filters }, keyword, page) =>
    erpOmcProjectTaskList<PageResult<ArchivedTenderRecord>>({
      ...page,
      ...filters,
      ...whenSet({ prepareProjectId, projectName: like(keyword) }),
    }),
  read(id, { apiListUrl }): Promise<Envelope<ArchivedTenderRecord | ArchivedTenderRecord[]>> {
    if (apiListUrl) return request.get(apiListUrl, { id })
    return id.includes(',') ? erpOmcTenderFinalIds({ id }) : erpOmcTenderFinalId({ id })
  },
  search: '请输入项目名称',
  title: (chosen, { name }) => lastFirst(chosen.map(tender => tender[name])),
  lines: [
    ['档案编号', 'finalNo'],
    ['项目名称', 'projectName'],
    ['项目承接人', 'undertaker_dictText'],
    ['业绩归属年度', 'year_dictText'],
    ['经营团队', 'businessTeam_dictText'],
    ['业主单位', 'ownerUnit_dictText'],
  ],
  mayEmpty: true,
})

/** An account on a bidding platform. */
export type PlatformAccount = Entries<{
  /** Its number, the platform's name and address. */
  ptzhbm: string
  ptmc: string
  wz: string
  platformContacts: string
  platformContactsTel: string
  /** Who keeps it, with login and password. */
  bgr: string
  dlm: string
  mm: string
  /** Remarks. */
  bz: string

  /** The member, its level, and from when to when. */
  hydw: string
  hydj: string
  hyyxqs: string
  hyyxqe: string

  /** The CA locks' password and count, and from when to when. */
  casmm: string
  casgs: Amount
  casyxqs: string
  casyxqe: string
}>

/** `qSelectPlatformAccountInput` */
export const platformAccounts = picker({
  page: '/pages/common/selectPlatformAccount',
  query: { dataIsolation: '', dataType: '' },
  list: (filters, ptmc, page) =>
    erpOmcPlatformAccountFinalList<PageResult<PlatformAccount>>({
      ...page,
      status: 2,
      ...whenSet({ ...filters, ptmc }),
    }),
  read: byId<PlatformAccount>(erpOmcPlatformAccountFinalQueryById, erpOmcPlatformAccountFinalQueryByIds),
  search: '请输入平台名称',
  title: 'ptzhbm',
  lines: [
    ['平台编号', 'ptzhbm'],
    ['平台名称', 'ptmc'],
    ['会员单位', 'hydw'],
  ],
})
