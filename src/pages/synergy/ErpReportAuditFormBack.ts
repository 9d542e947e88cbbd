/*
 * Edit page for a report audit bill while it stands at an approval node. Before display, prepare
 * readies the bill for that node. The node also decides which fields open, which reviewers' stage
 * sections appear and which checks run, because it is passed to reviewersAt and checkAt as well.
 */
import { chosenFields, headSection, reportFields, taskFields } from '@/bills/closeout/reportAudit/auditFields'
import { showTaskNumber } from '@/bills/closeout/reportAudit/auditedTask'
import {
  auditAtNode,
  checkAt,
  enlistSecond,
  openAt,
  prepareForNode,
  reviewersAt,
} from '@/bills/closeout/reportAudit/duties'
import { REPORT_AUDIT_DETAIL } from '@/bills/closeout/reportAudit/reportAudit'
import { stageSections } from '@/bills/closeout/reportAudit/stageSections'
import { fields, section } from '@/fields'
import { nodeEdit } from '@/frames/form'
import { teamsPopup } from '@/qx-components/pickers'

export default nodeEdit(auditAtNode, {
  prepare(bill) {
    prepareForNode(bill)
    showTaskNumber(bill)
  },
  editable: openAt,
  sections(bill, _state, at) {
    const f = fields(bill)
    return [
      headSection(bill),
      section('项目信息', [
        ...chosenFields(bill),
        ...taskFields(bill),
        ...reportFields(bill),
        f.dict('reviewResult', '项目评审情况', 'review_result', { starred: true }),
        f.pick('feeTeamId', '费用所属团队', teamsPopup, { starred: true, query: { tdlx: 3 } }),
      ]),
      ...stageSections(bill, reviewersAt(at)),
      section('附件', [f.files('file')]),
    ]
  },
  check: (bill, _state, at) => checkAt(bill, at),
  save(bill, store) {
    // Must run before store(), so that any change it makes to the bill is already there when the
    // bill is stored. The result of store() is returned so the frame can follow the outcome.
    enlistSecond(bill)
    return store()
  },
  detail: REPORT_AUDIT_DETAIL,
})
