import { area } from '../area'

const contracts = '/api/erp/omc/contractmanager/erpOmcContractManager'

export default area({
  tables: {
    '/api/erp/srm/omc/contract/manager': { sameAs: contracts, verbs: { queryById: 'record', edit: 'edit' } },
  },

  bills: {
    [contracts]: [
      {
        name: '项目付款合同',
        type: 'contract',
        flow: 'dev_erp_omc_contract_manager_003',
        form: '/pages/contract/ErpOmcPayContractManagerForm',
        detail: '/pages/synergy/erpOmcPayContractManagerList',
        fits: { htlx: '2' },
      },
      {
        name: '框架合同',
        type: 'contract',
        flow: ['dev_erp_omc_contract_manager_004', 'dev_erp_omc_contract_manager_005'],
        form: '/pages/contract/ErpOmcContractApplicationForm',
        detail: '/pages/synergy/ErpOmcContractApplicationList',
        fits: { htlx: '3' },
      },
    ],
  },

  menu: [
    { group: '合同管理', title: '付款合同变更', page: '/pages/contract/ErpOmcPayContractManagerChangeForm' },
    { group: '合同管理', title: '框架合同变更', page: '/pages/contract/ErpOmcContractApplicationChangeForm' },
  ],
})
