import { area } from '../area'
import { head, informed } from '../nodes'

const omc = '/api/erp/omc'
const prepared = `${omc}/prepareproject/erpOmcPrepareProject`

export default area({
  tables: {
    [prepared]: {
      numeric: ['isSeal', 'applyType', 'isChangeName'],
      title: 'projectName',
      number: 'YLX',
      children: { itemList: { table: `${prepared}Item`, key: 'mainId' } },
      bill: {
        name: '预立项申请',
        type: 'project',
        flow: 'dev_erp_omc_prepare_project_001',
        form: '/pages/project/ErpOmcPrepareProjectForm',
        detail: '/pages/synergy/erpOmcPrepareProjectDetail',
      },
    },
    [`${omc}/project/erpOmcProjectApply`]: {
      verbs: { edit: false, editProject: 'edit' },
      numeric: ['applyType', 'isPrepareEstablish', 'isChangeName'],
      title: 'projectName',
      number: 'LX',
      bill: [
        {
          name: '立项申请',
          type: 'project',
          flow: 'dev_erp_omc_project_apply_001',
          form: '/pages/project/ErpOmcProjectApplyForm',
          detail: '/pages/synergy/erpOmcProjectApplyList',
          nodes: [
            { ...head, page: '/pages/synergy/ErpOmcProjectApplyFormBack' },
            { name: '经管中心审批', role: 'business' },
            informed,
          ],
        },
        {
          name: '立项变更申请',
          type: 'project',
          flow: 'dev_erp_omc_project_apply_002',
          form: '/pages/project/ErpOmcProjectChangeForm',
          detail: '/pages/synergy/erpOmcProjectApplyList',
          nodes: [
            { ...head, page: '/pages/synergy/ErpOmcProjectChangeFormBack' },
            { name: '经管中心审批', role: 'business' },
            informed,
          ],
          fits: { lx: '2' },
        },
      ],
    },
  },
})
