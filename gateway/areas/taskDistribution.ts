import { area } from '../area'
import { informed } from '../nodes'

const distribution = '/api/erp/omc/task/erpOmcTaskDistribution'

export default area({
  tables: {
    [distribution]: {
      numeric: ['taskType', 'isOutReport'],
      title: 'billNo',
      number: 'RWWT',
      children: { distributionDtList: { table: `${distribution}Dt`, key: 'mainId' } },
      bill: {
        name: '任务委托',
        type: 'project',
        icon: 'task',
        flow: 'dev_erp_omc_task_distribution_001',
        form: '/pages/project/ErpOmcTaskDistributionForm',
        detail: '/pages/synergy/ErpOmcTaskDistributionForm',
        nodes: [
          {
            name: '项目专员',
            role: 'business',
            page: '/pages/synergy/ErpOmcTaskDistributionFormProgramExecutiveBack',
          },
          { name: '生产负责人', role: 'head', page: '/pages/synergy/ErpOmcTaskDistributionFormProductionManBack' },
          { name: '实施部门负责人', role: 'head', page: '/pages/synergy/ErpOmcTaskDistributionFormImplementManBack' },
          informed,
        ],
      },
    },
    // The bill reads these rows as a plain list, whatever it asks for.
    [`${distribution}Dt`]: { verbs: { list: 'list' } },
  },
})
