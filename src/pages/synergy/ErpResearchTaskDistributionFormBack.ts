/*
 * Edit page for handing out a research task at an approval node. The project facts are fixed text,
 * while department, description, staff, progress template and files are form fields. Picking a
 * template also fills the progress nodes shown folded below it. Before leaving for the detail
 * page, the bill has to pass checkFirst and the researcher check.
 */
import { researchDistributionProject } from '@/api'
import { isByUnit } from '@/bills/shared/pricing'
import { COMPANIES, COUNTERPARTIES, STAFF } from '@/bills/shared/tableDicts'
import { refreshTexts } from '@/bills/task/archiveNumbers'
import { nameIn } from '@/bills/shared/names'
import { nodesOrNone, stepLines } from '@/bills/task/progress'
import {
  checkResearchers,
  hasPartner,
  researchDistribution,
  researchers,
  researchHeadLines,
} from '@/bills/task/research'
import { fixed, folded } from '@/bills/task/taskFields'
import { fields, section, take } from '@/fields'
import { files, named } from '@/frames/detail'
import { nodeEdit, rowList } from '@/frames/form'
import { progressTemplates, teams } from '@/qx-components/pickers'

export default nodeEdit(researchDistribution, {
  // Passes the bill and its query to refreshTexts before the sections are built, so the fixed
  // lines below draw on whatever that call puts on the bill.
  prepare: bill => refreshTexts(bill, researchDistributionProject),
  sections(bill) {
    const f = fields(bill)
    return [
      section('基础信息', [fixed(researchHeadLines(bill))]),
      section('项目信息', [
        fixed([
          ['项目名称', bill.projectName],
          ['项目档案编号', bill.finalNo],
          ['研发归属年度', nameIn(bill, 'year', 'yjgsnd')],
          ['研发类型', nameIn(bill, 'developmentType', 'development_type')],
          ['项目负责人', nameIn(bill, 'undertaker', STAFF)],
          ['费用所属团队', named(teams, bill.teamName)],
          ['费用所属公司', nameIn(bill, 'signUnit', COMPANIES)],
          hasPartner(bill) && ['合作单位', nameIn(bill, 'supplierId', COUNTERPARTIES)],
          ['预立项事由及说明', bill.prepareEstablishReason],
          ['预立项相关附件', files(bill.prepareAttachment)],
          ['立项事由及说明', bill.establishChangeReason],
          ['立项相关附件', files(bill.projectAttachment)],
        ]),
      ]),
      section('研发任务', [
        fixed([
          ['任务档案编号', bill.taskNo],
          ['业务分类', bill.categoryName],
          ['研发团队', named(teams, bill.productTeam)],
          ['研发负责人', nameIn(bill, 'projectLeading', STAFF)],
        ]),
        f.department('executeDepart', '研发部门', { required: true, text: 'executeDepartText' }),
        f.area('taskDescription', '任务说明'),
      ]),
      section('研发人员', [rowList(bill, 'distributionDtList', researchers(bill))]),
      section('任务进度', [
        f.pick('templateId', '进度模板', progressTemplates, {
          required: true,
          query: { templateType: '2' },
          brings: nodesOrNone,
          // Picking a template changes more than templateId: its name and its isAddChildNode flag
          // are copied to the bill, where the fixed line under the picker reads the flag.
          onPick(template, nodes) {
            take(bill, template, ['templateName', 'isAddChildNode'])
            // Replaces the whole list, so no node of a previously picked template stays behind.
            bill.progressVoList = nodes
          },
        }),
        !isByUnit(bill) && fixed([['允许添加子节点', nameIn(bill, 'isAddChildNode', 'yes_no')]]),
        folded('进度模板', bill.progressVoList.map(stepLines)),
      ]),
      section('', [f.files('taskFile', '任务附件')]),
    ]
  },
  // The fields open at node yfrw alone. At another node the empty list leaves nothing to edit. A
  // new input field has to be named here too, or it stays locked.
  editable: (_bill, { node }) =>
    node === 'yfrw' ? ['executeDepart', 'taskDescription', 'taskFile', 'distributionDtList', 'templateId'] : [],
  // The project is tested before the task, so a bill lacking both gets the project message. With
  // both ids present the result is false, meaning no objection.
  checkFirst: bill => (!bill.projectId && '请选择项目名称!') || (!bill.taskId && '请选择任务档案编号!'),
  check: checkResearchers,
  detail: '/pages/synergy/ErpResearchTaskDistributionList',
})
