/*
 * Builds the fields that class a document to be sealed, each present only if shownBy allows it for
 * the bill as it stands. A choice that affects others goes through write, which stores the
 * follow-up changes from the rules and then empties what the new state hides. What is shown is
 * worked out once per call, so the list has to be built again after a choice.
 */
import { assign, fields } from '@/fields'
import { projects, projectsPopup, teams } from '@/qx-components/pickers'
import { afterBidAnswer, afterCategory, afterPlateType, afterSegment, categoriesOf, formTextOf, shownBy } from './rules'
import type { Classification } from './rules'
import type { SealUse } from './sealUse'

const required = true
const starred = true

/** "板块类别", and all the fields that follow from it. */
export function classificationFields(bill: SealUse) {
  const f = fields(bill)
  const shows = shownBy(bill)
  // Taken while the list is built, so onPick still sees the plate type from before the choice.
  const former = bill.plateType
  function write(change: Partial<Classification>) {
    assign<Classification>(bill, change)
    // Asked again after the assignment, since shows describes the bill before it. When category 5
    // gives way to null, expenseTeam turns false and the team is emptied.
    const now = shownBy(bill)
    if (bill.expenseToTream && !now.expenseTeam) assign(bill, { expenseToTream: '' })
    if (bill.projectName && !now.project) assign(bill, { projectName: '' })
  }
  return [
    f.dict('plateType', '板块类别', 'plate_type_code', {
      required,
      onPick({ value }) {
        // The segment may have been chosen first.
        const keeps = !former && shownBy({ plateType: value }).segment
        // A segment chosen before any plate type survives picking 1, but not 3, which hides it.
        // Going from 1 to 2 drops it too.
        write({ ...afterPlateType, businessSegment: keeps ? bill.businessSegment : null })
      },
    }),
    shows.segment &&
      f.dict('businessSegment', '所属业务板块', 'business_segment', { required, onPick: () => write(afterSegment) }),
    shows.category &&
      f.dropdown('fileType', '文件类别', categoriesOf(bill.plateType), {
        required,
        key: 'code',
        text: 'text',
        // Rejects an empty code as well as one that the table lacks, as both have an empty form
        // text.
        check: code => !formTextOf(code) && '请选择文件类别!',
        onPick: () => write(afterCategory(bill)),
      }),
    shows.bidQuestion &&
      f.radio('isTend', '是否投标报价类', 'yes_no', { required, onPick: () => write(afterBidAnswer(bill)) }),
    shows.contractAmount && f.dict('contractAmount', '合同金额', 'contract_amount_code', { starred }),
    shows.bidProjects && f.pick('preProjectId', '关联项目', projectsPopup, { required, multi: true }),
    shows.bidProjects && f.pick('fileToManageTream', '文件所属经营团队', teams, { required, query: { tdlx: 1 } }),
    shows.expenseTeam && f.pick('expenseToTream', '费用所属团队', teams, { starred, query: { tdlx: 3 } }),
    shows.project && f.pick('projectName', '项目名称', projects, { starred }),
    shows.briefingSegment && f.dict('businessSegment', '所属业务板块', 'business_segment', { required }),
    shows.proof && f.dict('projectTypeNew', '项目类型', 'project_type_seal', { required }),
  ]
}
