/*
 * Declares the project and task bills, from the preliminary project to the archive, as plain
 * configuration for `area`. Each table is keyed by its API path and states its title field, its
 * number prefix and the bill or bills that can be started on it. A bill ties together a flow, the
 * pages for filling in and viewing, and, where given, the approval nodes in their order. Apart
 * from the string constants and two shared nodes there is no logic here.
 */
import { area, type Node } from '../area'

const omc = '/api/erp/omc'
/**
 * This has to remain the same string as `distribution` in taskDistribution/paths: the samples are
 * entered and the plans looked up under that path, while title, numbering, children and bills are
 * declared under this one.
 */
const distribution = `${omc}/task/erpOmcTaskDistribution`
const extraction = `${omc}/task/achievementsextraction/erpAchievementsExtraction`
/**
 * Lies directly under `/api/erp/task`, outside the `omc` branch, so it can't be built from the
 * constant above.
 */
const redistribution = '/api/erp/task/erpOmcTaskRedistribution'
const prepared = `${omc}/prepareproject/erpOmcPrepareProject`

/**
 * Closes each node list in this area. The `cc` flag marks it as a copy to people who are informed,
 * in contrast to the approving nodes before it.
 */
const informed: Node = { name: '知会相关人员', role: 'informed', cc: true }
/**
 * Spread into a node together with a `page` when the head works on a page of their own, as in `{
 * ...head, page }`. The spread makes a new object, so the shared one keeps having no page.
 */
const head: Node = { name: '部门负责人审批', role: 'head' }

/**
 * Two tables list two bills each: the first is the original application and the second its change,
 * which applies to rows whose `lx` is '2'. Both share the table's title and number prefix, but
 * each has its own flow, form and nodes. Child lists are joined by `mainId`, and the child's table
 * path is the parent's plus a suffix, so renaming a parent path moves its children too. Bills
 * without `nodes`, such as the redistribution, leave their steps undeclared here. When adding a
 * variant, give it a `fits` that tells it from the first one.
 */
export default area({
  tables: {
    [prepared]: {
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
    [distribution]: {
      title: 'billNo',
      number: 'RWWT',
      children: { distributionDtList: { table: `${distribution}Dt`, key: 'mainId' } },
      bill: [
        {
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
        {
          name: '任务委托变更',
          type: 'project',
          icon: 'task',
          flow: 'dev_erp_omc_task_distribution_002',
          form: '/pages/project/ErpProgressTaskChangeListForm',
          detail: '/pages/synergy/ErpOmcTaskChangeForm',
          nodes: [{ ...head, page: '/pages/synergy/ErpOmcTaskChangeFormBack' }, informed],
          fits: { lx: '2' },
        },
      ],
    },
    // The bill reads these rows as a plain list, whatever it asks for.
    [`${distribution}Dt`]: { answers: { list: 'list' } },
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
    [`${omc}/reportaudit/erpReportAudit`]: {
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
