/*
 * Holds the application to bid and what fills it: `fromProject` and `changeOf` turn a picked
 * project or archived tender into a partial bill, which the caller assigns over the bill being
 * edited. Both return new objects and leave the bill alone. `applyType` decides how the bill is
 * titled, through `isChange`. The department field and the row kind at the end write the words
 * that belong to a chosen code back to the bill or row.
 */
import { queryByIdTenderService } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { teamEntryOf } from '@/bills/shared/project'
import { assign, fields, take, type FieldOptions } from '@/fields'
import type { Line } from '@/frames/detail'
import { billKind, sharedNumber } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import type { ProjectRecord } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import { Bid, bidOf, type Archived } from './bid'

/** A business category that the bid covers: its code and name. */
export class TenderService {
  /**
   * Evaluated for each new instance, so every added row asks for an id of its own; a stored row
   * brings its id along.
   */
  id: string | number = clientRowId()
  serviceType = ''
  serviceName = ''
}

/** The application to bid for a prepare project, or to change an archived tender. */
export class Tender extends Bid {
  tenderCode = ''
  /** "1" application, "2" change. */
  applyType: Code = '1'
  tenderFinalId = ''
  prepareProjectId = ''
  tenderDept = ''
  tenderDept_dictText?: string
  itemList: TenderService[] = []

  // The tender department fills these in at its nodes; a change has them from the archive.
  entriesEndDate = ''
  tenderEndDate = ''
  entryFee: Amount = ''
  tenderBond: Amount = ''
  tenderPerson?: string
  tenderPerson_dictText?: string
  needHelp: Code = ''
  helperIds?: string
  helperIds_dictText?: string
  remarks = ''

  // Only carried over from the archive.
  isTeamwork?: Code
  teamworkPerson?: string
}

export const tender = billKind({
  record: Tender,
  url: '/api/erp/omc/tender/erpOmcTender',
  head: { number: 'tenderCode' },
  number: sharedNumber('TB', '05'),
  // A change keeps the title it has, and so does a bill without a project name. Otherwise the
  // parts are joined, as in 河道-周敏-TB1, so the title must be built again once the number is known.
  title: bill =>
    isChange(bill) || !bill.projectName ? bill.bpmBizTitle : `${bill.projectName}-${ownName()}-${bill.tenderCode}`,
  lists: { itemList: id => queryByIdTenderService({ id, ...ALL_ROWS }) },
  process: {
    flowCode: 'dev_erp_omc_tender_002',
    formUrl: 'erp/omc/tender/modules/ErpOmcTenderDetailForm',
    formUrlMobile: '/pages/synergy/erpOmcTenderList',
    processId: '1557902030017896449',
    beanName: 'erpOmcTenderServiceImpl',
  },
})

export const isChange = ({ applyType }: { applyType?: Code }) => is(applyType, 2)

export interface ProjectCategory {
  id: string
  categoryCode: string
  categoryName: string
}

/** A project without categories leaves the bill its rows. */
export function fromProject(project: Partial<ProjectRecord>, categories: ProjectCategory[]) {
  // A missing year becomes an empty text instead of "undefined"; 2026 becomes "2026".
  const taken: Partial<Tender> = { year: String(project.year ?? '') }
  // In the last argument the key is the bill's field and the value the project's, so
  // `projectAddress` is read from `areaCode` and the street goes to `detailedAddress`.
  take(taken, project, ['projectName', 'undertaker', 'businessCompanyId', 'ownerUnit'], {
    projectAddress: 'areaCode',
    detailedAddress: 'projectAddress',
    businessTeam: teamEntryOf(project),
    ownerLinkman: 'contacts',
    ownerTel: 'contactTel',
  })
  if (categories.length)
    taken.itemList = categories.map(row => ({ ...row, serviceType: row.categoryCode, serviceName: row.categoryName }))
  return taken
}

export function changeOf(archived: Archived, itemList: TenderService[]): Partial<Tender> {
  // A cleared choice empties only the reference, so the user's other entries survive.
  if (!archived.id) return { tenderFinalCode: '' }
  // `take` runs after the spread so that its `tenderFinalCode`, the archive's `tenderCode`, has
  // the last word. `itemList` is set even when empty, which removes the former tender's rows.
  const taken: Partial<Tender> = { ...bidOf(archived), itemList }
  take(
    taken,
    archived,
    [
      'prepareProjectId',
      'entriesEndDate',
      'tenderEndDate',
      'entryFee',
      'tenderBond',
      'tenderDept',
      'tenderPerson',
      'needHelp',
      'helperIds',
      'remarks',
      'isTeamwork',
      'teamworkPerson',
    ],
    { tenderFinalCode: 'tenderCode' },
  )
  return taken
}

/** Called after the top-level department above it, and itself. */
export const tenderDepartment = (bill: Tender, options: FieldOptions) =>
  fields(bill).department('tenderDept', '投标部门', {
    ...options,
    // `filter(Boolean)` drops an absent parent together with its slash: 总部 above 一部 gives 总部/一部,
    // and 一部 alone stays 一部.
    onPick: ({ name, parents }) =>
      assign(bill, { tenderDept_dictText: [parents?.[0]?.name, name].filter(Boolean).join('/') }),
  })

export const serviceLines = (row: TenderService): Line[] => [
  ['业务分类', row.serviceType],
  ['业务名称', row.serviceName],
]

export const serviceRow: RowKind<TenderService> = {
  record: TenderService,
  name: '业务分类',
  lines: serviceLines,
  fields(row) {
    const f = fields(row)
    return [
      f.category('serviceType', '业务分类', {
        required: true,
        selectParent: false,
        shows: row.serviceType ?? '',
        // The name is read-only and required, so picking a category is how the user fills it.
        onPick: ({ categoryName }) => (row.serviceName = categoryName),
      }),
      f.text('serviceName', '业务名称', { required: true, readonly: true }),
    ]
  },
  words: { save: '确定' },
}
