import { area } from '../area'

const contracts = '/api/erp/omc/contractmanager/erpOmcContractManager'

export default area({
  tables: {
    '/api/erp/omc/contractmanager/erpOmcContractBorrowManager': {
      title: 'billNo',
      number: 'HTJY',
      bill: {
        name: '合同借阅',
        type: 'contract',
        icon: 'book',
        flow: 'dev_erp_omc_contract_borrow_manager_001',
        form: '/pages/contract/ErpOmcContractBorrowManagerForm',
        detail: '/pages/synergy/erpOmcContractBorrowManagerList',
      },
    },
  },

  bills: {
    [contracts]: [
      {
        name: '项目收款合同',
        type: 'contract',
        flow: ['dev_erp_omc_contract_manager_001', 'dev_erp_omc_contract_manager_006'],
        form: '/pages/contract/ErpOmcCollectContractManagerForm',
        detail: '/pages/synergy/erpOmcContractManagerList',
        fits: { htlx: '1' },
      },
    ],
  },
})
