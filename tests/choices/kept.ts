type Faults = Record<string, readonly string[]>

// What outlives a choice, or goes when it is confirmed, because the business wants it so. By page.

/** It must be chosen anew before the bill can be submitted, and the next one brings its own. */
const replaced: Faults = {
  '/pages/contract/ErpOmcContractBorrowManagerForm': ['合同名称: contractName'],
  '/pages/contract/ErpOmcPayContractManagerForm': ['项目名称: xmbh', '项目名称: bail', '项目名称: calibrationId'],
  '/pages/finance/ErpFinanceInvoiceApplicationBillForm': ['合同款项: invoiceExpensesDetails.onInvoiceAmount'],
  '/pages/finance/ErpFinanceLoanBillForm': ['关联项目: projectCode', '关联项目: projectYear'],
  '/pages/finance/ErpFinanceReimbursementBillForm': [
    '费用小类:: dailyFeeInfoList.smallCategoryName',
    '工资福利小类:: salaryFeeInfoList.smallCategoryName',
  ],
  '/pages/project/ErpOmcProjectApplyForm': [
    '预立项: enterpriseType',
    '投标档案: enterpriseType',
    '业主单位: enterpriseType',
  ],
  '/pages/project/ErpProgressTaskChangeListForm': ['任务档案编号: projectOfficer'],
  '/pages/project/ErpReportAuditForm': [
    '关联任务: categoryCode',
    '关联任务: taskType',
    '关联任务: consulting',
    '关联任务: reportApprovalLevel',
  ],
  '/pages/work/ErpOaDocReferenceBillForm': ['文件名称: docBillNo'],
}

/** A tap on "是" gives the whole task away, also where the form has ticked it by itself. */
const givenAway: Faults = {
  '/pages/project/ErpOmcTaskRedistributionForm': ['终止当前任务 again'],
}

export const keptOn = (page: string) => [replaced, givenAway].flatMap(faults => faults[page] ?? [])
