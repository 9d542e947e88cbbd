import { firstOf, pickerFields } from '../pickers'
import * as pickers from '@/qx-components/pickers'

const ofContract = async () => ({ contractId: (await firstOf(pickers.contractsPopup, { htlx: 1 }))?.id })
const ofProject = async () => ({ projectId: (await firstOf(pickers.projects))?.id })
const ofCategory = async () => ({ provisionSmall: (await firstOf(pickers.materials))?.provisionSmall })
const ofCompany = async () => ({ sealCompany: (await firstOf(pickers.companies))?.id })

export default pickerFields('pick', {
  往来单位: pickers.customers,
  '往来单位（弹窗）': pickers.customersPopup,
  供应商: pickers.suppliers,
  项目: pickers.projects,
  '项目（任务单据）': pickers.distributionProjects,
  '项目（弹窗）': pickers.projectsPopup,
  任务档案: [pickers.taskFiles, ofProject],
  任务: [pickers.tasks, ofProject],
  项目任务: pickers.projectTasks,
  免责对象: [pickers.exemptionObjects, ofProject, { multi: true }],
  进度模板: pickers.progressTemplates,
  投标档案: pickers.tenders,
  平台账号: pickers.platformAccounts,
  合同: [pickers.contracts, async () => ({ allList: true })],
  '合同（弹窗）': pickers.contractsPopup,
  收款节点: [pickers.paymentNodes, ofContract],
  '收款节点（弹窗）': [pickers.paymentNodesPopup, ofContract],
  物料: [pickers.materials, ofCategory],
  定标意见: pickers.calibrationOpinions,
  定标结果: [pickers.calibrations, async () => ({ allowExistAll: 'yes' })],
  招标采购申请: pickers.tenderPurchases,
  '招标采购申请（团队）': pickers.teamTenderPurchases,
  采购申请: pickers.purchaseApplications,
  采购合同: pickers.purchaseContracts,
  开票申请: pickers.invoiceBills,
  费用报销单: pickers.reimbursementBills,
  借款单: pickers.loanBills,
  付款单: [pickers.paymentSlips, async () => ({ checkStatus: '', isBalanced: '', isRelContract: '' })],
  保证金单据: pickers.depositBills,
  银行支行: pickers.bankBranches,
  油卡: pickers.oilCards,
  印章: [pickers.seals, ofCompany, { multi: true }],
  项目存档资料: pickers.projectArchives,
  档案: pickers.archiveDocuments,
  入职人员: pickers.newHires,
  培训档案: pickers.trainings,
})
