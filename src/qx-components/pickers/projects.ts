/*
 * Defines three pickers of projects that share their record type and display lines but differ in
 * filters and in the endpoint they ask. Each `list` takes the filters apart, picks an endpoint
 * from status and purpose, and renames filters to what the server expects. Parameters outside
 * `whenSet` are sent even when empty, those inside only when set. The address line depends on a
 * region list that is loaded on first use and shared by all rows.
 */
import { shallowRef } from 'vue'
import {
  erpOmcProjectId,
  erpOmcProjectIds,
  queryDistributionProjectList,
  queryOmcPrepareProjectList,
  queryOmcProjectList,
} from '@/api'
import type { PageResult } from '@/api/request'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, like, picker, whenSet, type Entries, type Line } from '../pickerEngine/definition'
import { namesOf, regions, type Regions } from '../region/regions'

/**
 * The `_dictText` names used in the lines are not declared here; `Entries` admits them beside the
 * fields.
 */
export type ProjectRecord = Entries<{
  projectName: string
  /** The number that bills show. */
  finalNo: string
  projectNo: string
  projectType: Code
  projectSource: Code
  projectEstablishDate: string
  year: Code
  status: Code
  isBidding: Code
  isPrepareEstablish: Code
  prepareProjectId: string
  establishReason: string
  attachment: string

  /** The business team's id. Most bills take `oldTeamId` instead, where there is one. */
  teamName: string
  oldTeamId: string
  businessCompanyId: string
  undertaker: string
  signUnit: string
  mainProductionTeam: string
  productMinister: string

  ownerUnit: string
  ownerRole: Code
  enterpriseType: Code
  contacts: string
  contactTel: string
  /** Province, city and district, joined by ",". */
  areaCode: string
  /** The street address. */
  projectAddress: string

  pricingMode: Code
  estimatedContractAmount: Amount
  estimatedContractcapitalChineseAmount: string
  businessPerformance: Amount
}>

/**
 * Empty means not loaded yet. The list is replaced as a whole and never changed in place, so a
 * shallow ref is enough to redraw the addresses that read it.
 */
const knownRegions = shallowRef<Regions>([])

/** "安徽省合肥市蜀山区", as soon as the regions are there. */
function address({ areaCode }: ProjectRecord) {
  // A line's text is needed at once, so the load is not awaited: its arrival sets the ref, and the
  // address is worked out anew. A failure is only logged and leaves the list empty, so a later
  // call tries again.
  if (!knownRegions.value.length) void regions().then(all => (knownRegions.value = all), console.warn)
  return namesOf(areaCode ?? '', knownRegions.value).join('')
}

/**
 * Kept apart from `rest` so that `onPage` can put the signing company between them;
 * `projectsPopup` shows the lines without it.
 */
const name: Line<ProjectRecord> = ['项目名称', 'projectName']
const rest: Line<ProjectRecord>[] = [
  ['经营团队', 'teamName_dictText'],
  ['项目归属年度', 'year_dictText'],
  ['业主单位', 'ownerUnit_dictText'],
  ['联系人', 'contacts_dictText'],
  ['联系方式', 'contactTel'],
  ['项目承接人', 'undertaker_dictText'],
  ['所在地址', address],
  ['项目阶段', 'status_dictText'],
]

const onPage = {
  read: byId<ProjectRecord>(erpOmcProjectId),
  search: '请输入项目名',
  title: 'projectName',
  lines: [name, ['签订单位', 'signUnit_dictText'], ...rest] as Line<ProjectRecord>[],
} as const

/** Status 1 is prepared, 2 established. A tender takes prepared projects unless it asks for the others. */
const wantsPrepared = (status: Code, useType = '') => (useType === 'tender' ? !is(status, 2) : is(status, 1))

/** `qSelectProjectInput` */
export const projects = picker({
  ...onPage,
  page: '/pages/common/selectProject',
  query: {
    projectStatus: '',
    tenderStatus: '',
    changeStatus: '',
    signUnit: '',
    teamName2: '',
    isBidding: '',
    costType: '',
    dataIsolation: '',
    dataType: '',
    isOldSystem: '',
    currentProjectStatus: '',
    projectCategory: '',
    isRdTask: 'development',
    /** Prepared projects, whatever the status. */
    queryOmcPrepareProjectList: false,
  },
  // `dataIsolation` is taken out of the filters to be sent even when empty. `dataType` stays among
  // them and is left out when empty, unlike in the two pickers below. Of the page only number and
  // size go on, not the sorting.
  list({ queryOmcPrepareProjectList: isPrepared, dataIsolation, ...filters }, keyword, { pageNo, pageSize }) {
    const { projectStatus: status, tenderStatus: projectTenderStatus, signUnit: companyId, ...same } = filters
    // The flag wins over the status. Without it, status '1' asks for prepared projects, and an
    // empty status or '2' for the ordinary list.
    const ask = isPrepared || wantsPrepared(status) ? queryOmcPrepareProjectList : queryOmcProjectList
    return ask<PageResult<ProjectRecord>>({
      pageNo,
      pageSize,
      sysOrgCode: '',
      dataIsolation,
      ...whenSet({ ...same, status, projectTenderStatus, companyId, projectName: like(keyword) }),
    })
  },
})

/** `qSelectProjectDistributionInput`: for the task bills. */
export const distributionProjects = picker({
  ...onPage,
  page: '/pages/common/selectProjectDistribution',
  query: {
    projectStatus: '',
    /** "tender" */
    useType: '',
    isProductionClose: false,
    tenderStatus: '',
    changeStatus: '',
    signUnit: '',
    teamName2: '',
    undertaker: '',
    isBidding: '',
    costType: '',
    dataIsolation: '',
    dataType: '',
  },
  list({ isProductionClose, useType, dataIsolation, dataType, ...filters }, keyword, { pageNo, pageSize }) {
    // `signUnit` keeps its name here, whereas `projects` sends it as `companyId`.
    const { projectStatus: status, tenderStatus: projectTenderStatus, ...same } = filters
    // The order decides: `isProductionClose` with status '1' still asks the ordinary list. After
    // that, a tender without a status gets prepared projects, and status 2 the distribution list,
    // even for a tender.
    const ask = isProductionClose
      ? queryOmcProjectList
      : wantsPrepared(status, useType)
        ? queryOmcPrepareProjectList
        : queryDistributionProjectList
    return ask<PageResult<ProjectRecord>>({
      pageNo,
      pageSize,
      sysOrgCode: '',
      dataIsolation,
      dataType,
      ...whenSet({ ...same, status, projectTenderStatus, projectName: like(keyword) }),
    })
  },
})

/** `qSelectProjectInputPopup` */
export const projectsPopup = picker({
  query: {
    projectStatus: '',
    /** "tender" */
    useType: '',
    dataIsolation: '',
    dataType: '',
    signUnit: '',
    companyId: '',
    teamId: '',
    costType: '',
    changeStatus: '',
    tenderStatus: '',
    isBidding: '',
    undertaker: '',
    /** "2": management projects alone. */
    queryParamType: '',
    isOldSystem: '',
    applyUser: '',
    isRdTask: '',
  },
  list({ useType, dataIsolation, dataType, queryParamType, ...filters }, keyword, { pageNo, pageSize }) {
    // `companyId` is a filter of its own here, so `signUnit` is not renamed to it; `teamId` goes
    // out as `teamName2`.
    const { projectStatus: status, tenderStatus: projectTenderStatus, teamId: teamName2, ...same } = filters
    const ask = wantsPrepared(status, useType) ? queryOmcPrepareProjectList : queryOmcProjectList
    // For values other than 2 this is false, and `whenSet` then leaves the parameter out.
    const isManagement = is(queryParamType, 2)
    return ask<PageResult<ProjectRecord>>({
      pageNo,
      pageSize,
      dataIsolation,
      dataType,
      ...whenSet({ ...same, status, projectTenderStatus, teamName2, isManagement, projectName: like(keyword) }),
    })
  },
  // One request takes all the ids and answers with an array, so `byId` is not needed.
  read: ids => erpOmcProjectIds<ProjectRecord[]>({ ids }),
  search: '请输入项目名称',
  title: 'projectName',
  lines: [name, ...rest],
})
