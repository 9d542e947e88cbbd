import { area } from '../area'
import { head, informed } from '../nodes'

const omc = '/api/erp/omc'
const extraction = `${omc}/task/achievementsextraction/erpAchievementsExtraction`

export default area({
  tables: {
    [`${omc}/reportaudit/erpReportAudit`]: {
      verbs: { list: 'page' },
      numeric: ['taskType'],
      title: 'billNo',
      number: 'BGSH',
      bill: {
        name: '报告审核',
        type: 'project',
        icon: 'report',
        flow: 'onl_erp_report_audit',
        form: '/pages/project/ErpReportAuditForm',
        detail: '/pages/synergy/ErpReportAuditForm',
        nodes: [{ ...head, page: '/pages/synergy/ErpReportAuditFormBack' }, informed],
      },
    },
    '/api/erp/closeProdution/erpProductionClose': {
      title: 'billNo',
      number: 'FBSC',
      bill: {
        name: '封闭生产申请',
        type: 'project',
        icon: 'archive',
        flow: 'onl_erp_production_close',
        form: '/pages/project/ErpProductionCloseForm',
        detail: '/pages/synergy/ErpProductionCloseForm',
      },
    },
    [extraction]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'JXTQ',
      bill: {
        name: '绩效提取单',
        type: 'project',
        icon: 'report',
        flow: 'onl_erp_achievements_extraction',
        form: '/pages/project/ErpAchievementsExtractionForm',
        detail: '/pages/synergy/ErpAchievementsExtractionForm',
      },
    },
    [`${omc}/projectarchive/erpProjectArchive`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'XMCD',
      bill: {
        name: '项目存档申请',
        type: 'project',
        icon: 'archive',
        flow: 'onl_erp_project_archive',
        form: '/pages/project/erpProjectArchiveForm',
        detail: '/pages/synergy/erpProjectArchiveForm',
        nodes: [{ ...head, page: '/pages/synergy/erpProjectArchiveFormBack' }, informed],
      },
    },
  },
})
