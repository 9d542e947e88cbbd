/*
 * Declares the files kept on projects, the general documents and the bill for consulting one of
 * these, with the dictionaries for secrecy and categories. Samples build on each other: a project
 * file copies from a task and its project, and a consultation copies from a document, so that the
 * records agree. The coded fields are declared once for the whole area, which makes a field name
 * stand for the same dictionary in all three tables.
 */
import { area } from '../area'

const lookups = '/api/erp/oa/doc/erpOaDocReferenceBill'

/**
 * Major and minor category, where the minor code begins with the major one. Both must be entries
 * of `archive_category` below, or they have no text.
 */
const pairs = [
  ['A04A01', 'A04A01A01'],
  ['A04A01', 'A04A01A02'],
  ['A04A02', 'A04A02A01'],
  ['A04A02', 'A04A02A02'],
]

export default area({
  tables: {
    '/api/erp/omc/projectarchive/erpProjectArchiveFile': {
      verbs: { list: 'page', queryById: 'record' },
      title: 'billNo',
      // Numbers fall as the index rises: index 0 gets XMDA00300, index 29 gets XMDA00271. The year
      // in `fileNo` is that of the record's own `createTime`.
      rows: samples =>
        samples.times(30, 600).map((createTime, index) => {
          // Project and leader come from one task, so they fit each other. The task's `projectId`
          // must lead to a record, as the next line relies on it.
          const task = samples.of('erpOmcProjectTask')
          const project = samples.db.record(task.projectId)!
          return {
            createTime,
            billNo: `XMDA${String(300 - index).padStart(5, '0')}`,
            fileNo: `KW-XM-${createTime.slice(0, 4)}-${String(300 - index).padStart(4, '0')}`,
            projectId: project.id,
            projectNo: project.finalNo,
            signUnit: project.signUnit,
            archiveBelongingTeam: project.teamName,
            businessName: task.categoryCode,
            projectLeader: task.projectLeading,
            secrecyLevel: samples.pick(['1', '2', '3']),
            archivePerson: samples.of('/api/erpmng/sys/user').empId,
            archiveLocation: `档案室 ${samples.whole(1, 6)} 排 ${samples.whole(1, 12)} 柜`,
            archiveMajorCategory: 'A04A03',
            archiveMinorCategory: samples.pick(['A04A03A01', 'A04A03A02']),
          }
        }),
    },
    '/api/erp/oa/doc/erpOaDocBaseInfo': {
      verbs: { list: 'page', queryById: 'record' },
      title: 'billNo',
      // The voucher range starts at 50 or less and ends at 51 or more, so it cannot run backwards.
      rows: samples =>
        samples.times(30, 600).map((createTime, index) => {
          // The pair is taken as a whole, so a minor category never lands under a foreign major
          // one: index 6 gives A04A02 with A04A02A01.
          const [docBigCategory, docSmallCategory] = pairs[index % pairs.length]
          return {
            createTime,
            billNo: `DA${createTime.slice(0, 4)}${String(300 - index).padStart(4, '0')}`,
            docBigCategory,
            docSmallCategory,
            teamId: samples.of('erpOmcTeamManager', row => row.tdlx === '3').id,
            classification: samples.pick(['1', '2', '3']),
            voucherNumberRange: `${samples.whole(1, 50)}-${samples.whole(51, 120)}`,
            totalNumber: samples.whole(1, 6),
            docAddress: `档案室 ${samples.whole(1, 6)} 排`,
          }
        }),
    },
    [lookups]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'DACY',
      coded: { isOutside: 'yes_no' },
      // This bill calls its applicant `employeeId` and `departId`. The usual three fields are
      // taken out of `head` first, or the record would bear them under both names.
      rows: samples =>
        samples.bills(12, 'DACY').map(({ billNo, head: { proposer, proposerDeptId, proposerDeptText, ...head } }) => {
          // One document is drawn and used for all copied fields; drawing for each field would mix
          // several. `docName` holds its id, not a name. The ranges for `referenceTime` and
          // `backTime`, 1 to 3 and 5 to 12, don't overlap, which keeps the return behind the
          // visit.
          const file = samples.of('erpOaDocBaseInfo')
          return {
            ...head,
            billNo,
            employeeId: proposer,
            departId: proposerDeptId,
            departIdText: proposerDeptText,
            teamId: samples.accountingTeam().id,
            docBigCategory: file.docBigCategory,
            docSmallCategory: file.docSmallCategory,
            docName: file.id,
            docBillNo: file.billNo,
            docClassification: file.classification,
            docAddress: file.docAddress,
            docTeamId: file.teamId,
            isOutside: samples.pick(['0', '1']),
            referenceTime: samples.ahead(head, 1, 3),
            totalNumber: 1,
            backTime: samples.ahead(head, 5, 12),
            referenceReason: samples.pick(['配合年度审计', '核对历史凭证', '准备投标资料']),
            attachment: '',
          }
        }),
      bill: {
        name: '档案查阅单',
        type: 'administration',
        icon: 'archive',
        flow: 'onl_erp_oa_doc_reference_bill',
        form: '/pages/work/ErpOaDocReferenceBillForm',
        detail: '/pages/synergy/erpOaDocReferenceBillForm',
      },
    },
  },
  dictionaries: {
    secrecy_level: ['公开', '内部', '秘密'],
    archive_category: {
      A04A01: '会计档案',
      A04A02: '行政档案',
      A04A03: '项目档案',
      A04A04: '科研档案',
      A04A04A01: '课题报告',
      A04A01A01: '会计凭证',
      A04A01A02: '会计账簿',
      A04A02A01: '公司文件',
      A04A02A02: '证照资料',
      A04A03A01: '环评报告',
      A04A03A02: '设计图纸',
    },
  },
  coded: {
    secrecyLevel: 'secrecy_level',
    classification: 'secrecy_level',
    docClassification: 'secrecy_level',
    docBigCategory: 'archive_category',
    docSmallCategory: 'archive_category',
    archiveMajorCategory: 'archive_category',
    archiveMinorCategory: 'archive_category',
    businessName: 'business_category',
  },
})
