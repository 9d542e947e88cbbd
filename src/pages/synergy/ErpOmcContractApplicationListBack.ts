/*
 * Filing form for a framework contract at an approval node, where the signing date, file details
 * and contract files can be edited. The body sent is built by filedBody instead of the framework's
 * own.
 */
import { readRows } from '@/api/request'
import { filedBody, openForFiling } from '@/bills/contract/atNode'
import { listsWithShares } from '@/bills/contract/contract'
import { checkFiling } from '@/bills/contract/framework/checkFiling'
import { framework, frameworkDetail } from '@/bills/contract/framework/framework'
import { frameworkSections } from '@/bills/contract/framework/sections'
import { isChange, withTaskNames } from '@/bills/contract/terms'
import { nodeEdit } from '@/frames/form'
import { usePage } from '@/platform'

const lists: typeof framework.lists = {
  ...framework.lists,
  // Neither shown nor sent: they are checked if they come.
  classList: mainId => readRows(listsWithShares.classList(mainId)).catch(() => []),
}

export default nodeEdit(
  { ...framework, lists, body: filedBody },
  {
    // The bill is opened for filing first; its plan rows are then replaced by ones carrying task
    // names.
    prepare(bill) {
      openForFiling(bill)
      bill.planList = withTaskNames(bill.planList)
    },
    // Sets the page title by whether this is a change; the empty object means sections get no
    // extra state.
    setup(bill) {
      usePage().title.value = isChange(bill) ? '框架合同变更确认合同归档' : '框架合同申请确认合同归档'
      return {}
    },
    sections: bill => frameworkSections(bill, { atNode: true }),
    editable: ['qdrq', 'sfcd', 'cdfs', 'contractFileType', 'contractOrgFile'],
    checkFirst: checkFiling,
    detail: frameworkDetail,
  },
)
