/*
 * Reads a project by its id and builds the lines that more than one archive page shows. The
 * project's own page and the task's page both spread ownerLines and estimateLines into longer
 * lists, so a change here shows on both.
 */
import { erpOmcProjectId } from '@/api'
import { need } from '@/api/request'
import { files, place, type Line } from '@/frames/detail'
import { orDash } from '../dashes'
import { lateBy, type Reported } from '../reported'

/** A project as it was established. */
export type Project = Reported<
  | 'finalNo'
  | 'projectName'
  | 'createTime'
  | 'proposer'
  | 'proposerDeptId'
  | 'tenderFinalCode'
  | 'undertaker'
  | 'teamName'
  | 'projectEstablishDate'
  | 'signUnit'
  | 'ownerUnit'
  | 'contacts'
  | 'contactTel'
  | 'areaCode'
  | 'projectAddress'
  | 'changeStatus'
  | 'estimatedContractcapitalChineseAmount'
  | 'establishReason'
  | 'attachment',
  | 'isPrepareEstablish'
  | 'isBidding'
  | 'year'
  | 'isEnvironmentalAssessmentProject'
  | 'projectSource'
  | 'estimatedContractAmount'
>

/**
 * A null project becomes {} in lateBy, so the lines may read every field without a check for the
 * record itself.
 */
export const lateProject = (projectId?: string) =>
  lateBy<Project>(projectId, {}, id => erpOmcProjectId<Project | null>({ id }).then(need))

export const ownerLines = (project: Project): Line[] => [
  ['业主单位', project.ownerUnit_dictText],
  ['联系人', project.contacts_dictText],
  ['联系方式', project.contactTel],
  ['项目所在地址', place(project.areaCode, project.projectAddress)],
]

/**
 * The reason gets a dash when it is missing; the attachments are handed to files rather than shown
 * as text.
 */
export const estimateLines = (project: Project): Line[] => [
  ['预计合同额(元)', project.estimatedContractAmount],
  ['预计合同额大写', project.estimatedContractcapitalChineseAmount],
  ['立项事由及说明', orDash(project.establishReason)],
  ['相关附件', files(project.attachment)],
]
