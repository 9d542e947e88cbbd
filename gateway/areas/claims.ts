import { area } from '../area'
import { accountant, head, informed } from '../nodes'

const reimbursements = '/api/erp/finance/reimbursement'
const travel = '/api/erp/finance/travel/erpFinanceTravelReimbursement'
const oilCards = '/api/erp/modules/workbench/oilSubsidy/erpOilCardManager'

export default area({
  tables: {
    [`${reimbursements}/erpFinanceReimbursementBill`]: {
      verbs: { getBillNo: 'number', allList: 'page' },
      title: 'billNo',
      number: 'FYBX',
      rows: samples =>
        samples.bills(30, 'FYBX').map(({ billNo, head }) => {
          const team = samples.accountingTeam()
          const reimbursementAmount = samples.money(200, 9000)
          return {
            ...head,
            billNo,
            teamId: team.id,
            teamYear: team.tdnd,
            applicant: team.belongCompanyId.split(',')[0],
            reimbursementAmount,
            payAmount: reimbursementAmount,
            isPay: '1',
            isBalanced: samples.pick(['0', '0', '1']),
            applyExplain: samples.pick(['项目评审会议费', '办公用品采购', '现场交通及餐费', '报告印刷装订费']),
          }
        }),
      bill: {
        name: '费用报销',
        type: 'finance',
        icon: 'report',
        flow: 'onl_erp_finance_reimbursement_bill',
        form: '/pages/finance/ErpFinanceReimbursementBillForm',
        detail: '/pages/synergy/erpFinanceReimbursementBillList',
        nodes: [head, accountant('/pages/synergy/ErpFinanceReimbursementBillListBack'), informed],
      },
    },
    [`${travel}Bill`]: {
      verbs: { gainBillNo: 'number' },
      title: 'billNo',
      number: 'CLBX',
      bill: {
        name: '差旅报销',
        type: 'finance',
        icon: 'car',
        flow: 'onl_erp_finance_travel_reimbursement_bill',
        form: '/pages/finance/ErpFinanceTravelReimbursementBillForm',
        detail: '/pages/synergy/erpFinanceTravelReimbursementBillList',
        nodes: [head, accountant('/pages/synergy/ErpFinanceTravelReimbursementBillFormBack'), informed],
      },
    },
    [oilCards]: {
      verbs: { list: 'page', popList: 'page', queryById: 'record' },
      title: 'cardNumber',
      search: ['cardRecipientName'],
      rows: samples =>
        samples.some(samples.db.table('/api/erpmng/sys/user').rows, 24).map(user => ({
          cardRecipient: user.empId,
          cardRecipientName: user.realname,
          cardRecipientDeptId: user.deptId,
          rdeptName: user.departName,
          cardNumber: `1000113400${samples.whole(100000000, 999999999)}`,
        })),
    },
  },
})
