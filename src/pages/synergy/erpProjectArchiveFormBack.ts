/*
 * Lets an approver at one node of the archive bill classify the archived project and add
 * attachments. nodeEdit takes the names of the editable and the required fields, and sections
 * builds the form from the shared head, project, task and approval fields around the ones defined
 * here. The minor category depends on the major one, both in its choices and in whether it can be
 * picked. The archive lines are shown as stored.
 */
import { erpOaDocReferenceBillApi } from '@/api'
import {
  approvalFields,
  archiveRow,
  headSection,
  projectFields,
  taskFields,
} from '@/bills/closeout/archive/archiveFields'
import { archivedTask, projectArchive, type ArchiveLine } from '@/bills/closeout/archive/projectArchive'
import { categoriesBelow } from '@/bills/shared/categoriesBelow'
import { assign, fields, section, take } from '@/fields'
import type { Line } from '@/frames/detail'
import { nodeEdit, rowList } from '@/frames/form'
import { projectsPopup, tasks, teams } from '@/qx-components/pickers'

const categories = erpOaDocReferenceBillApi.queryProvisionBroadList
/**
 * Narrows the shared category query to the entries below one code and makes the dropdown required.
 * removeCode takes several codes in one string, separated by commas, as in 'A04A02,A04A01'.
 * required comes after the spread, so it wins over any value categoriesBelow might return.
 */
const below = (pcode: string, removeCode = '') => ({ ...categoriesBelow(pcode, removeCode), required: true })

/**
 * Replaces the lines of archiveRow, because it follows the spread in the rowList call below. The
 * values are passed on unconverted, including isElectronicVersion.
 */
const asStored = (line: ArchiveLine): Line[] => [
  ['档案名称', line.archiveName],
  ['纸质版数量', line.paperVersionQuantity],
  ['是否有电子版', line.isElectronicVersion],
  ['备注', line.remark],
]

/**
 * The five editable fields are the archive's classification and its attachments. details isn't
 * among them, and none of the six names under required is editable either; a field that must be
 * filled in at this node carries its own required option in sections.
 */
export default nodeEdit(projectArchive, {
  editable: ['archiveMajorCategory', 'archiveMinorCategory', 'archiveBelongingTeam', 'secrecyLevel', 'attachments'],
  required: ['billNo', 'createTime', 'proposer', 'proposerDeptId', 'projectId', 'businessName'],
  // Reads archiveMajorCategory each time it builds the minor dropdown. With no major category,
  // locked is the prompt text; once one is chosen it is false and the choices come from below that
  // code. Picking the business name hands the first task read to take, which works on the bill
  // with archivedTask.ofTask.
  sections(bill) {
    const f = fields(bill)
    return [
      headSection(bill),
      section('项目信息', [
        f.pick('projectId', '项目名称', projectsPopup),
        ...projectFields(bill),
        f.shown('projectAddress', '项目详细地址'),
        f.pick('businessName', '业务名称', tasks, { onRead: ([task]) => take(bill, task, [], archivedTask.ofTask) }),
        ...taskFields(bill),
        ...approvalFields(bill),
        f.dropdown('archiveMajorCategory', '档案大类', categories, {
          ...below('A04', 'A04A02,A04A01'),
          // A minor category belongs to one major category, so a new choice has to clear it;
          // otherwise the bill could be saved with a minor category from the former branch.
          onPick: () => assign(bill, { archiveMinorCategory: '' }),
        }),
        f.dropdown('archiveMinorCategory', '档案小类', categories, {
          ...below(bill.archiveMajorCategory),
          locked: !bill.archiveMajorCategory && '请先选择档案大类',
        }),
        f.pick('archiveBelongingTeam', '档案所属团队', teams, { required: true, query: { tdlx: 2 } }),
        f.dict('secrecyLevel', '密级', 'secrecy_level', { required: true }),
      ]),
      section('存档信息', [rowList(bill, 'details', { ...archiveRow, lines: asStored })]),
      section('任务附件', [f.files('attachments')]),
    ]
  },
  showsTaskTitle: true,
  detail: '/pages/synergy/erpProjectArchiveForm',
})
