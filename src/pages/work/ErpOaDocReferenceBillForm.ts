/*
 * Describes the form for asking to consult an archived document. The choices build on one another:
 * the main category opens the subcategory, and the subcategory opens the file picker. The main
 * category also decides which of two registers is searched. A picked file fills in its team,
 * classification and place, which are readonly here, and changing a category above it empties them
 * again.
 */
import { erpOaDocReferenceBillApi } from '@/api'
import { archiveLookup, isInRegister, type ErpOaDocReferenceBill } from '@/bills/archives/archiveLookup'
import { categoriesBelow } from '@/bills/shared/categoriesBelow'
import { assign, fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import {
  archiveDocuments,
  projectArchives,
  teams,
  type ArchiveDocumentRecord,
  type ProjectArchiveRecord,
} from '@/qx-components/pickers'

/**
 * Handed over uncalled: both category dropdowns use this one query, and only the parent code from
 * below() makes their lists differ.
 */
const categories = erpOaDocReferenceBillApi.queryProvisionBroadList
const below = (pcode: string) => ({ ...categoriesBelow(pcode), required: true })

/**
 * Spread into the bill whenever a category changes, so that no name, team, classification or place
 * of a file from the former category stays behind.
 */
const noFile = { docName: null, docTeamId: null, docClassification: null, docAddress: null }

/** The registers have different names for the same. */
const copyFile = (bill: ErpOaDocReferenceBill, file: Partial<ArchiveDocumentRecord & ProjectArchiveRecord>) =>
  assign(bill, {
    docTeamId: file.teamId || file.archiveBelongingTeam,
    docBillNo: file.billNo || file.fileNo || '',
    docClassification: file.classification || file.secrecyLevel,
    docAddress: file.docAddress || file.archiveLocation,
  })

export default billForm(archiveLookup, {
  sections(bill) {
    const f = fields(bill)
    const { docBigCategory } = bill
    const docSmallCategory = bill.docSmallCategory ?? ''
    // Shared by both file pickers, so the lock and the copying are the same whichever register is
    // searched. Each adds its own query, because the registers name the two category parameters
    // differently.
    const file = {
      required: true,
      locked: !docSmallCategory && '请先选择档案小类',
      // A pick that carries no id copies nothing, so the fields filled by an earlier file are left
      // as they are.
      onPick: (file: { id?: string }) => file.id && copyFile(bill, file),
    }

    return [
      section('基本信息', [
        head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
        f.pick('teamId', '申请人所属团队', teams, { query: { tdlx: 3 }, required: true }),
      ]),
      section('查阅信息', [
        f.dropdown('docBigCategory', '档案大类', categories, {
          ...below('A04'),
          // The subcategories hang below the main category, so the old one can't stay. Emptying it
          // also locks the file picker until a new one is chosen.
          onPick: () => assign(bill, { docSmallCategory: null, ...noFile }),
        }),
        f.dropdown('docSmallCategory', '档案小类', categories, {
          ...below(docBigCategory),
          locked: !docBigCategory && '请先选择档案大类',
          // The main category still holds here, so only the file's fields are emptied.
          onPick: () => assign(bill, noFile),
        }),
        isInRegister(docBigCategory)
          ? f.pick('docName', '文件名称', archiveDocuments, { ...file, query: { docBigCategory, docSmallCategory } })
          : f.pick('docName', '文件名称', projectArchives, {
              ...file,
              query: { archiveMajorCategory: docBigCategory, archiveMinorCategory: docSmallCategory },
            }),
        f.dict('docClassification', '密级', 'secrecy_level', { readonly: true }),
        f.text('docAddress', '存放位置', { readonly: true }),
        f.pick('docTeamId', '档案所属团队', teams, { query: { tdlx: 3 }, required: true, readonly: true }),
        f.radio('isOutside', '是否外带', 'YES_OR_NO', { required: true }),
        f.date('referenceTime', '借阅日期', { required: true }),
        f.number('totalNumber', '份数', { digit: 0, min: 0 }),
        f.date('backTime', '预计归还时间', { required: true }),
        f.area('referenceReason', '借阅事由', { required: true }),
      ]),
      section('附件信息', [f.files('attachment', '附件')]),
    ]
  },
})
