/*
 * Defines two pickers over the archive, one for files of projects and one for other documents,
 * each with its own record type and endpoints. Both take a pair of categories from the form and
 * add the typed number as a further filter. Each request also carries a `field` list that names
 * the keys its lines read. Chosen records are read back by id.
 */
import { erpOaDocBaseInfoById, erpOaDocBaseInfoList, erpProjectArchiveFileById, erpProjectArchiveFileList } from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, like, picker, whenSet, type Entries } from '../pickerEngine/definition'

/**
 * One prompt serves both pickers, though the typed text lands in different filters: `fileNo` for
 * project files, `billNo` for the other documents.
 */
const search = '请输入档案编号'

/** A file that a project has left to the archive. */
export type ProjectArchiveRecord = Entries<{
  /**
   * Where a field holds an id or a code, the lines read its `_dictText` twin instead, such as
   * `projectId_dictText` for `projectId`.
   */
  billNo: string
  fileNo: string
  projectId: string
  projectNo: string
  signUnit: string
  businessName: string
  projectLeader: string
  archiveBelongingTeam: string
  archivePerson: string
  archiveLocation: string
  secrecyLevel: Code
}>

/** `qSelectProjectArchiveInputPopup` */
export const projectArchives = picker({
  query: { archiveMajorCategory: '', archiveMinorCategory: '' },
  // The whole query is spread under its own names and outside `whenSet`, so both categories are in
  // the request even when empty, and a key added to `query` would be sent too. When a line is
  // added below, its key belongs in `field` as well.
  list: (categories, keyword, page) =>
    erpProjectArchiveFileList<PageResult<ProjectArchiveRecord>>({
      ...page,
      ...categories,
      field:
        'id,,,fileNo,projectId_dictText,projectNo,signUnit_dictText,archiveBelongingTeam_dictText,businessName_dictText,projectLeader_dictText,secrecyLevel_dictText,archivePerson_dictText,archiveLocation',
      ...whenSet({ fileNo: like(keyword) }),
    }),
  read: byId<ProjectArchiveRecord>(erpProjectArchiveFileById),
  search,
  title: 'billNo',
  lines: [
    ['档案编号', 'fileNo'],
    ['项目名称', 'projectId_dictText'],
    ['项目编号', 'projectNo'],
    ['签订单位', 'signUnit_dictText'],
    ['档案所属团队', 'archiveBelongingTeam_dictText'],
    ['业务名称', 'businessName_dictText'],
    ['项目负责人', 'projectLeader_dictText'],
    ['密级', 'secrecyLevel_dictText'],
    ['存档人', 'archivePerson_dictText'],
    ['存档位置', 'archiveLocation'],
  ],
})

/** Any other document of the archive. */
export type ArchiveDocumentRecord = Entries<{
  billNo: string
  docBigCategory: string
  docSmallCategory: string
  teamId: string
  classification: Code
  voucherNumberRange: string
  totalNumber: Amount
  docAddress: string
}>

/** `qSelectOadocBaseInputPopup` */
export const archiveDocuments = picker({
  query: { docBigCategory: '', docSmallCategory: '' },
  // Built like the list of `projectArchives`: the categories go in as they stand and only the
  // typed number passes through `whenSet`. Keep `field` and `lines` in step here too.
  list: (categories, keyword, page) =>
    erpOaDocBaseInfoList<PageResult<ArchiveDocumentRecord>>({
      ...page,
      ...categories,
      field:
        'id,,,billNo,docBigCategory_dictText,docSmallCategory_dictText,teamId_dictText,classification_dictText,voucherNumberRange,totalNumber,docAddress',
      ...whenSet({ billNo: like(keyword) }),
    }),
  read: byId<ArchiveDocumentRecord>(erpOaDocBaseInfoById),
  search,
  title: 'billNo',
  lines: [
    ['档案编号', 'billNo'],
    ['档案大类', 'docBigCategory_dictText'],
    ['档案小类', 'docSmallCategory_dictText'],
    ['档案所属团队', 'teamId_dictText'],
    ['密级', 'classification_dictText'],
    ['凭证号范围', 'voucherNumberRange'],
    ['凭证数总册数', 'totalNumber'],
    ['档案室位置', 'docAddress'],
  ],
})
