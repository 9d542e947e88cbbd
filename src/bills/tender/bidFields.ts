/*
 * Supplies the form fields that bills about a tender have in common, and ties a bill to the
 * archived tender it follows. Picking a tender fills the bill through the caller's `takeover` and
 * notes the tender's project. The check of the project's name reads that project each time, so the
 * field and the final check judge by the same one.
 */
import { erpOmcTenderFinalId, queryTenderListByTenderId } from '@/api'
import { need, readRows, unlessRefused } from '@/api/request'
import { isPlain } from '@/bills/shared/amounts'
import { ownerFields } from '@/bills/shared/owner'
import { nameIsFree } from '@/bills/shared/projectName'
import { businessTeam } from '@/bills/shared/team'
import { isTelephone } from '@/bills/shared/telephone'
import { assign, fields, type FieldOptions } from '@/fields'
import { lookUp } from '@/frames/form'
import { persons, tenders } from '@/qx-components/pickers'
import type { Archived, ArchivedBid, Bid } from './bid'

export const HEAD = { time: '日期', order: ['number', 'time', 'applicant', 'department'] } as const
export const RESEARCHERS = { empUserType: 'full_research' }
/** The archived tenders that the user has compiled. */
export const OWN_TENDERS = { dataType: 'emp', dataIsolation: 'tender_person' }

export const isAmount = isPlain('请输入正确的金额!')

export function projectFields(bill: Bid) {
  const f = fields(bill)
  return [
    f.pick('undertaker', '项目承接人', persons, { required: '请选择承接人!', query: RESEARCHERS }),
    f.dict('year', '业绩归属年度', 'yjgsnd', { required: true }),
    f.region('projectAddress', '项目地址', { required: true }),
    f.text('detailedAddress', '项目详细地址', { required: true }),
    businessTeam(bill, 'businessTeam', { required: true }),
  ]
}

type Worded = FieldOptions & { label?: string }

/** The owner, its contact and their phone. Each bill has its own words for the last two. */
export function ownerOfBid(bill: Bid, { contact = {}, phone = {} }: { contact?: Worded; phone?: Worded } = {}) {
  // The caller's options are spread last in the fields below, so a bill can replace the wording as
  // well as the message or the requirement itself.
  const owner = ownerFields(bill, { unit: 'ownerUnit', contact: 'ownerLinkman', phone: 'ownerTel' })
  return [
    owner.unit('业主单位', { required: true }),
    owner.contact(contact.label ?? '业主联系人', { required: true, ...contact }),
    owner.phone(phone.label ?? '业主联系方式', { required: '请输入业主联系方式！', ...phone }),
  ]
}

export const agentPhone = (bill: ArchivedBid) =>
  fields(bill).text('tenderAgentTel', '招标代理联系方式', {
    required: '请输入招标代理联系方式！',
    check: isTelephone(),
  })

export const summaryFields = (bill: Bid) => [
  fields(bill).area('projectPublicity', '项目公示信息'),
  fields(bill).area('tenderContent', '投标内容概要'),
]

async function readProjectId(id: string) {
  // A refusal counts as "no project" and gives an empty id. Other failures, such as a lost
  // connection, are passed on.
  const archived = await unlessRefused(erpOmcTenderFinalId<Archived | null>({ id }).then(need))
  return archived?.prepareProjectId ?? ''
}

interface Following<M, Row> {
  /** Who asks whether the project's name is free. */
  type: 'tenderFile' | 'tenderResult'
  /** One list of the archive gives the review its compilers and the result its bidders. */
  takeover: (archived: Archived, rows: Row[]) => Partial<M>
  apiListUrl?: string
}

/** The archived tender that a bill follows, and the project's name, which only that tender's project may bear. */
export function useArchivedTender<M extends ArchivedBid, Row>(
  bill: M,
  { type, takeover, apiListUrl = '' }: Following<M, Row>,
) {
  const f = fields<ArchivedBid>(bill)
  // Serves a bill that is opened with a tender already on it, when nothing has been picked yet.
  const projectId = lookUp(() => bill.tenderId, readProjectId)
  const name = nameIsFree(type, () => projectId.value)
  return {
    archiveField: (required: true | string) =>
      f.pick('tenderId', '关联投标档案', tenders, {
        required,
        query: { ...OWN_TENDERS, apiListUrl },
        clearsMessages: true,
        // A cleared choice has no id, so nothing is asked and `takeover` gets an empty list.
        brings: async ({ id }) => (id ? await readRows<Row>(queryTenderListByTenderId({ id })) : []),
        onPick(archived, rows) {
          // Set before the new name reaches the bill, so that the name is held against the new
          // tender's project and not the former one's.
          projectId.value = archived.prepareProjectId ?? ''
          assign(bill, takeover(archived, rows))
        },
      }),
    nameField(required: true | string) {
      const { warning, onLeft } = name.field(bill.projectName)
      return f.text('projectName', '项目名称', { required, warning, onLeft })
    },
    // Reads the name at the moment of the call, so a form can ask once more before it is sent.
    checkName: () => name.check(bill.projectName),
  }
}
