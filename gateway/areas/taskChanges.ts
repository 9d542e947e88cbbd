import { area } from '../area'
import { head, informed } from '../nodes'

const distribution = '/api/erp/omc/task/erpOmcTaskDistribution'
const redistribution = '/api/erp/task/erpOmcTaskRedistribution'

export default area({
  tables: {
    [redistribution]: {
      title: 'billNo',
      number: 'RWZWT',
      children: { redistributionDtList: { table: `${redistribution}Dt`, key: 'mainId' } },
      bill: {
        name: '任务再委托',
        type: 'project',
        icon: 'task',
        flow: 'dev_erp_omc_task_redistribution_001',
        form: '/pages/project/ErpOmcTaskRedistributionForm',
        detail: '/pages/synergy/ErpOmcTaskRedistributionForm',
      },
    },
  },

  bills: {
    [distribution]: {
      name: '任务委托变更',
      type: 'project',
      icon: 'task',
      flow: 'dev_erp_omc_task_distribution_002',
      form: '/pages/project/ErpProgressTaskChangeListForm',
      detail: '/pages/synergy/ErpOmcTaskChangeForm',
      nodes: [{ ...head, page: '/pages/synergy/ErpOmcTaskChangeFormBack' }, informed],
      fits: { applyType: '2' },
    },
  },
})
