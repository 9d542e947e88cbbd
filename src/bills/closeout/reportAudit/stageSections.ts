/*
 * Builds the reviewers' part of the node page, one section for each stage of the bill's level. The
 * first and second reviewer have their fields directly in the section, the later stages are lists
 * of rows. `opens` says which half, person or fees, can be filled in. `prepareForNode` must have
 * set `bill.second` before this runs.
 */
import type { VNode } from 'vue'
import { assign, fields, section } from '@/fields'
import { clientRowId, rowList, type RowKind } from '@/frames/form'
import type { PersonRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { AuditAtNode } from './duties'
import { Reviewer, reviewerFields, reviewerLines, type ReviewerRules } from './reviewer'
import { rowStagesOf, secondStage, stages, type Stage } from './stages'

type Opens = ReviewerRules['opens']

const asksPerson = { empId: '请选择人员', teamId: '请选择团队' }
const asksAll = { ...asksPerson, expectedAuditFee: '请填写预计审核费', signatureFee: '请填写签字费' }

export const reviewerRow = (bill: AuditAtNode, stage: Stage, opens: Opens): RowKind<Reviewer> => ({
  record: Reviewer,
  name: () => stage.title,
  words: { editor: stage.title },
  can: { add: bill[stage.list].length < stage.mostRows, edit: opens === 'fees' },
  // A new row needs an id before it is saved, so one is made on the client.
  add: () => ({ id: String(clientRowId()), userType: stage.userType }),
  // Only a joint reviewer's fees lose their stars while they are locked.
  fields: reviewer =>
    reviewerFields(reviewer, { opens, asks: stage === stages.joint && opens === 'person' ? asksPerson : asksAll }),
  lines: reviewer => reviewerLines(reviewer),
  // An edited row comes with `before` and is let through; a new one is compared by `empId` with
  // the other rows.
  check: ({ empId }, { others, before }) => !before && others.some(other => other.empId === empId) && '已存在该成员',
})

/** Another second reviewer doesn't inherit the fees, and with nobody the whole row goes. */
export function restartSecond(bill: AuditAtNode, person: Partial<PersonRecord>) {
  // Made anew for the `userType`, which depends on the level: at level 3 the second reviewer
  // presides.
  const fresh = new Reviewer(secondStage(bill).userType)
  const { expectedAuditFee, deductionRatio, actualAuditFee, signatureFee, userType } = fresh
  // The fees are reset in place, so the row's id and the person just picked stay.
  if (person.empId) assign(bill.second, { expectedAuditFee, deductionRatio, actualAuditFee, signatureFee, userType })
  else bill.second = fresh
}

/**
 * Lets the first stage show its fields when its list is empty; it belongs to no bill.
 */
const nobody = new Reviewer()

/** The node page's sections of all stages that the bill's level has. */
export function stageSections(bill: AuditAtNode, opens: Opens) {
  const f = fields(bill)
  const withOpinion = ({ title, opinion, remark }: Stage, reviewers: VNode[]) =>
    section(title, [
      ...reviewers,
      opinion && f.files(opinion.file, opinion.label, { required: `请上传${opinion.label}!` }),
      f.area(remark, '备注', { maxlength: 200 }),
    ])

  // No messages are passed, so these fields have their stars alone and `checkAt` does the
  // refusing. At level 1 the person's star goes too, as nobody need be named.
  const second = reviewerFields(bill.second, {
    opens,
    isOptional: is(bill.reportApprovalLevel, 1),
    onPerson: person => restartSecond(bill, person),
  })
  return [
    withOpinion(stages.first, reviewerFields(bill.firstAuditEngineers[0] ?? nobody, { opens })),
    withOpinion(secondStage(bill), second),
    ...rowStagesOf(bill).map(stage => withOpinion(stage, [rowList(bill, stage.list, reviewerRow(bill, stage, opens))])),
  ]
}
