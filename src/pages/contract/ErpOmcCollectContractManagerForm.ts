/*
 * Builds the form for a `receivable` contract, for new applications and changes alike. Opening,
 * sections and checks come from the receivable modules, and the title and the plan depend on the
 * bill.
 */
import { erpOmcContractManagerApi } from '@/api'
import { checkReceivable } from '@/bills/contract/receivable/checks'
import { openForm } from '@/bills/contract/receivable/opening'
import { receivable } from '@/bills/contract/receivable/receivable'
import { receivableSections } from '@/bills/contract/receivable/sections'
import { checkProductionCosts, isChange, mayChangePlan } from '@/bills/contract/terms'
import { refusalOf } from '@/bills/shared/refusals'
import { billForm } from '@/frames/form'
import { usePage } from '@/platform'

export default billForm(receivable, {
  prepare: openForm,
  setup(bill) {
    usePage().title.value = isChange(bill) ? '项目收款合同变更' : '项目收款合同申请'
    return {}
  },
  sections: bill => receivableSections(bill, { atNode: false, isPlanOpen: mayChangePlan(bill) }),
  checkFirst: checkProductionCosts,
  check: checkReceivable,
  // The server checks the contract by its id, so this runs on the saved bill.
  afterSave: ({ id }) => refusalOf(erpOmcContractManagerApi.checkContractById({ id })),
})
