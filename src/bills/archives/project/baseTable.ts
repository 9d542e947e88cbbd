/*
 * Supplies what two lists, of projects and of project reports, need for filtering and for their
 * cards. Both share one filter class, and a flag chooses which of its fields can be picked. The
 * two cards have the same shape, a title, first lines and further lines, but read differently
 * named fields: a project gives `_dictText` twins where a report mostly has the names themselves.
 */
import { fields } from '@/fields'
import type { Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { companiesPopup, teamsPopup } from '@/qx-components/pickers'
import { orDash } from '../dashes'
import type { ProjectReport } from '../overview/report'
import type { Project } from './project'

/** The two lists name the team differently: projects `teamName`, reports `teamId`. */
export class BaseTableFilter {
  /**
   * Only one of these two is offered for picking in a list; the other keeps its empty text.
   */
  teamName = ''
  teamId = ''
  signUnit = ''
  year = ''
  projectSource = ''
  businessCategory = ''
  businessCategoryName = ''
  contractStatus = ''
  changeStatus = ''
}

/**
 * Projects get five fields: team, signing unit, year, source and category. Reports get six, with
 * the contract's and the project's status in place of the source. A field that does not apply
 * leaves false in the array.
 */
export function filterFields(filter: Shown<BaseTableFilter>, ofReports: boolean) {
  const f = fields(filter)
  return [
    f.pick(ofReports ? 'teamId' : 'teamName', '经营团队', teamsPopup, { query: { tdlx: '1' } }),
    f.pick('signUnit', '签订单位', companiesPopup, { query: { auditStatus: '2' } }),
    f.dict('year', '业绩归属年度', 'yjgsnd'),
    !ofReports && f.dict('projectSource', '项目来源', 'omc_project_type'),
    f.category('businessCategory', '业务分类', {
      selectParent: true,
      // The picked category's name is kept beside its code. Where the pick brings no name, ''
      // replaces the old one, so the name never outlives its category.
      onPick: ({ categoryName }) => (filter.businessCategoryName = categoryName ?? ''),
    }),
    ofReports && f.dict('contractStatus', '合同档案状态', 'project_contract_final_status'),
    ofReports && f.dict('changeStatus', '项目状态', 'change_status'),
  ]
}

export const projectCard = {
  title: (project: Project) => orDash(project.signUnit_dictText),
  lines: (project: Project): Line[] => [
    ['申请日期', orDash(project.createTime)],
    ['申请部门', orDash(project.proposerDeptId_dictText)],
    ['项目名称', project.projectName],
    ['档案编号', orDash(project.finalNo)],
    ['经营团队', orDash(project.teamName_dictText)],
  ],
  more: (project: Project): Line[] => [
    ['项目承接人', orDash(project.undertaker_dictText)],
    ['项目归属年度', orDash(project.year_dictText)],
    ['业主单位', orDash(project.ownerUnit_dictText)],
    ['联系人', orDash(project.contacts_dictText)],
    ['联系方式', orDash(project.contactTel)],
    ['预计合同额(元)', orDash(project.estimatedContractAmount)],
  ],
}

/**
 * Only the three states are read through their `_dictText` twins; the unit, team, owner and
 * undertaker are names already.
 */
export const reportCard = {
  title: (report: ProjectReport) => orDash(report.signUnitName),
  lines: (report: ProjectReport): Line[] => [
    ['立项日期', orDash(report.projectEstablishDate)],
    ['业务分类', orDash(report.categoryName)],
    ['项目名称', report.projectName],
    ['项目档案编号', orDash(report.projectFinalNo)],
    ['经营团队', orDash(report.teamName)],
  ],
  more: (report: ProjectReport): Line[] => [
    ['项目承接人', orDash(report.undertakerName)],
    ['项目归属年度', orDash(report.year)],
    ['业主单位', orDash(report.ownerUnitName)],
    ['项目状态', orDash(report.changeStatus_dictText)],
    ['项目归档状态', orDash(report.projectFileStatus_dictText)],
    ['合同状态', orDash(report.contractStatus_dictText)],
  ],
}
