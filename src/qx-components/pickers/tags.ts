/*
 * Turns picker definitions into the controls that outside callers place as tags, some opening a
 * page and some a popup. The controls are built while this module loads, so the pickers must be
 * initialised by then; a picker module that imported this one would close a cycle. What is listed
 * stays with the picker, and the options here only adapt a tag to its callers. Not every picker
 * has a tag: `suppliers`, `purchaseChecklists`, `calibrationsToImport` and `purchasePayments` have
 * none.
 */
import { modal } from '@/platform'
import { pageControl, popupControl } from '../pickerEngine/makeTags'
import * as pickers from '.'

// None of the app's own pages uses these tags: they stand for callers from outside. Forms use `f.pick`.

const mayEmptyLines = () =>
  modal({ title: '是否确认', content: '是否确认切换团队，此操作将会清空明细表中已填写的所有信息？' })

export const qSelectCheckoutlistInput = pageControl(pickers.paymentNodes, { tells: ['detail'] })
export const qSelectCompanyInput = pageControl(pickers.companies)
/**
 * The value of `several` differs from tag to tag ('multi', 'isMulti', 'muitFlag'), even for the
 * same kind of record: the popup for contracts takes 'muitFlag'. Keep each spelling as it is.
 */
export const qSelectContractManagerInput = pageControl(pickers.contracts, { several: 'multi', asList: true })
export const qSelectCustomerInput = pageControl(pickers.customers)
export const qSelectFinanceDepositBillInput = pageControl(pickers.depositBills)
export const qSelectHrTrainingChangeInput = pageControl(pickers.trainings, { several: 'multi', asList: true })
export const qSelectOmcProjectTenderInput = pageControl(pickers.tenders, { several: 'multi', tellsEmpty: true })
export const qSelectPersonInput = pageControl(pickers.persons, { several: 'isMulti' })
export const qSelectPlatformAccountInput = pageControl(pickers.platformAccounts, { several: 'isMulti' })
export const qSelectProcessTemplateInput = pageControl(pickers.progressTemplates, { several: 'isMulti' })
export const qSelectProjectDistributionInput = pageControl(pickers.distributionProjects)
export const qSelectProjectInput = pageControl(pickers.projects)
export const qSelectRegisterInput = pageControl(pickers.newHires, { tells: [], emptiedBy: 'sealCompany' })
/**
 * `needs` names the same query field that the picker's `mayOpen` checks before it opens.
 */
export const qSelectSealInput = pageControl(pickers.seals, { several: 'always', needs: 'sealCompany', tells: [] })
/**
 * `mayEmptyLines` is handed over uncalled, so its question appears only when the control calls it.
 * It warns that switching the team clears the detail rows.
 */
export const qSelectTeamInput = pageControl(pickers.teams, {
  empties: { rows: 'purchaseCannibalizeDetailList', mayGo: mayEmptyLines },
})

export const qSelectBorrowbillInputPopup = popupControl(pickers.loanBills)
export const qSelectCheckoutlistInputPopup = popupControl(pickers.paymentNodesPopup, {
  several: 'muitFlag',
  asList: true,
})
export const qSelectCompanyInputPopup = popupControl(pickers.companiesPopup)
export const qSelectContractManagerInputPopup = popupControl(pickers.contractsPopup, {
  several: 'muitFlag',
  asList: true,
})
export const qSelectCustomerInputPopup = popupControl(pickers.customersPopup)
export const qSelectExemptionObjectsInputPopup = popupControl(pickers.exemptionObjects, {
  several: 'muitFlag',
  asTitle: true,
})
export const qSelectFinanceInvoiceBillInputPopup = popupControl(pickers.invoiceBills)
export const qSelectFinanceKingdeeBankInputPopup = popupControl(pickers.bankBranches, {
  several: 'muitFlag',
  asList: true,
})
export const qSelectFinanceReimbursementBillInputPopup = popupControl(pickers.reimbursementBills, {
  several: 'muitFlag',
})
export const qSelectMaterialInputPopup = popupControl(pickers.materials, { several: 'multi' })
export const qSelectOadocBaseInputPopup = popupControl(pickers.archiveDocuments)
export const qSelectOilcardInputPopup = popupControl(pickers.oilCards)
export const qSelectPersonInputPopup = popupControl(pickers.personsPopup, { several: 'muitFlag' })
export const qSelectProjectArchiveInputPopup = popupControl(pickers.projectArchives)
/**
 * More than another look for `qSelectProjectInput`: `projectsPopup` starts with an empty
 * `isRdTask` where `projects` starts with 'development', and it filters by `teamId`.
 */
export const qSelectProjectInputPopup = popupControl(pickers.projectsPopup, { several: 'muitFlag' })
export const qSelectProjectTaskInputPopup = popupControl(pickers.projectTasks)
export const qSelectPurchaseApplyFormContractInputPopup = popupControl(pickers.purchaseApplications)
export const qSelectPurchaseCalibratiOnopinionInputPopup = popupControl(pickers.calibrationOpinions)
export const qSelectPurchaseCalibrationInputPopup = popupControl(pickers.calibrations)
export const qSelectPurchaseContractInputPopup = popupControl(pickers.purchaseContracts)
export const qSelectPurchaseInvitationInputPopup = popupControl(pickers.tenderPurchases)
export const qSelectPurchasingRequisitionInputPopup = popupControl(pickers.teamTenderPurchases)
/**
 * Only this tag and the next set `read`, and to different values, so they can't share their
 * options.
 */
export const qSelectTaskFileInputPopup = popupControl(pickers.taskFiles, { read: 'back' })
export const qSelectTaskInputPopup = popupControl(pickers.tasks, { read: 'change' })
export const qSelectTeamInputPopup = popupControl(pickers.teamsPopup)
export const selectPayPop = popupControl(pickers.paymentSlips)
