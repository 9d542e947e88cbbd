/*
 * Turns a tender's record, and the rows that belong to it, into labelled lines for the archive.
 * Each record type names the fields that its builder may read, and the builder answers lines in
 * the order they are shown. The builders hold no state and ask the server for nothing, so they can
 * run again at every drawing. Two sections add a line only when a code in the record calls for it.
 */
import { files, link, place, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import { dial } from '@/utils/dial'
import { nullAsDash, orDash } from '../dashes'
import { projectLink } from '../links'
import type { Reported } from '../reported'
import { heading } from '../sections'

/**
 * Names before the comma are texts, those after it figures and codes. A listed name also admits
 * its `_dictText` twin, which the lines read where the field itself holds a code or an id.
 */
export type TenderArchiveRecord = Reported<
  | 'finalNo'
  | 'proposer'
  | 'proposerDeptId'
  | 'createTime'
  | 'tenderFinalCode'
  | 'projectName'
  | 'prepareProjectId'
  | 'undertaker'
  | 'businessTeam'
  | 'projectAddress'
  | 'detailedAddress'
  | 'entriesEndDate'
  | 'tenderEndDate'
  | 'ownerUnit'
  | 'ownerLinkman'
  | 'ownerTel'
  | 'projectPublicity'
  | 'tenderContent'
  | 'tenderFile'
  | 'tenderDept'
  | 'tenderUnit'
  | 'tenderPerson'
  | 'helperIds'
  | 'remarks',
  'applyType' | 'year' | 'biddingMethod' | 'controlPrice' | 'entryFee' | 'tenderBond' | 'needHelp'
>

export const handlerLines = (tender: TenderArchiveRecord): Line[] => [
  ['档案编号', orDash(tender.finalNo)],
  ['经办部门', orDash(tender.proposerDeptId_dictText)],
  ['经办人', orDash(tender.proposer_dictText)],
  ['日期', orDash(tender.createTime)],
]

/**
 * The tender number shows only for applyType 2; otherwise the entry is false, which a Line may be.
 * Dialling is wrapped in a function, so drawing the lines calls nobody.
 */
export const basicLines = (tender: TenderArchiveRecord): Line[] => [
  is(tender.applyType, 2) && ['投标编号', tender.tenderFinalCode],
  ['项目名称', projectLink(tender.projectName, tender.prepareProjectId)],
  ['项目承接人', tender.undertaker_dictText],
  ['业绩归属年度', tender.year_dictText],
  ['经营团队', tender.businessTeam_dictText],
  ['项目所在地址', place(tender.projectAddress, tender.detailedAddress)],
  ['报名截止时间', tender.entriesEndDate],
  ['投标截止时间', tender.tenderEndDate],
  ['业主单位', tender.ownerUnit_dictText],
  ['业主联系人', tender.ownerLinkman_dictText],
  ['业主联系方式', link(tender.ownerTel, () => dial(tender.ownerTel!))],
  ['招标方式', tender.biddingMethod_dictText],
  ['招标控制价(元)', tender.controlPrice],
  ['标书费(元)', tender.entryFee],
  ['投标保证金(元)', tender.tenderBond],
  ['项目公示信息', tender.projectPublicity],
  ['投标内容概要', tender.tenderContent],
  ['招标文件', files(tender.tenderFile)],
]

/**
 * The helpers' line depends on needHelp being 1, while the line above it shows the answer in words
 * either way.
 */
export const bidderLines = (tender: TenderArchiveRecord): Line[] => [
  ['投标部门', tender.tenderDept_dictText],
  ['投标单位', tender.tenderUnit_dictText],
  ['投标编制人', tender.tenderPerson_dictText],
  ['是否需要协调', tender.needHelp_dictText],
  is(tender.needHelp, 1) && ['协同人员(多选)', tender.helperIds_dictText],
  ['备注', tender.remarks],
]

export type ServiceRow = Reported<'serviceType' | 'serviceName'>

export const serviceLines = (row: ServiceRow): Line[] => [
  ['业务分类', orDash(row.serviceType)],
  ['业务名称', orDash(row.serviceName)],
]

export type DocumentRow = Reported<'bidNo' | 'tenderUnitId' | 'tenderDept', 'bidFee' | 'bidMethod' | 'fileType'>

/**
 * The bid number leads the row as its heading, so it has no label of its own. Texts go through
 * orDash and the fee, a figure, through nullAsDash.
 */
export const documentLines = (row: DocumentRow): Line[] => [
  heading(orDash(row.bidNo)),
  ['投标单位', orDash(row.tenderUnitId_dictText)],
  ['投标部门', orDash(row.tenderDept_dictText)],
  ['标书费(元)', nullAsDash(row.bidFee)],
  ['开标方式', orDash(row.bidMethod_dictText)],
  ['文件类型', orDash(row.fileType_dictText)],
]

export type ResultRow = Reported<
  'bidResultNo' | 'tenderUnit' | 'bidOpeningData',
  'bidResult' | 'tenderAmount' | 'agentFee' | 'bail'
>

/**
 * Built as documentLines is: the number first as heading, then texts through orDash and the three
 * amounts through nullAsDash.
 */
export const resultLines = (row: ResultRow): Line[] => [
  heading(orDash(row.bidResultNo)),
  ['投标单位', orDash(row.tenderUnit_dictText)],
  ['开标日期', orDash(row.bidOpeningData)],
  ['中标结果', orDash(row.bidResult_dictText)],
  ['投标金额(元)', nullAsDash(row.tenderAmount)],
  ['招标代理费(元', nullAsDash(row.agentFee)],
  ['履约保证金(元)', nullAsDash(row.bail)],
]
