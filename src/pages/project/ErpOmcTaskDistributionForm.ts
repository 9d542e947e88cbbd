import { application, mayBeDistributed, prepareDraft, takeProject, takeTask } from '@/bills/task/application'
import { useCategory } from '@/bills/task/category'
import { departmentField, hasOneHead } from '@/bills/task/heads'
import { budgetLines, projectLines, taskLines, templateLines } from '@/bills/task/lines'
import { memberLines } from '@/bills/task/memberRows'
import { paymentLines } from '@/bills/task/payments'
import { progressLines } from '@/bills/task/progress'
import { isByUnit, paymentsOfTask, type Member } from '@/bills/task/taskDistribution'
import { categoryFields, fixed, foldedRows } from '@/bills/task/taskFields'
import { fields, section } from '@/fields'
import { named } from '@/frames/detail'
import { billForm, head, type Shown } from '@/frames/form'
import { distributionProjects, persons, personsPopup, progressTemplates, taskFiles } from '@/qx-components/pickers'

const waiting = { changeStatus: '!changing', distributionType: 'waiting' }
const nodeName = (row: { nodeName?: string | null }) => row.nodeName
const memberName = (row: Shown<Member>) => row.projectMember_dictText

export default billForm(application, {
  prepare: prepareDraft,
  setup: bill => ({ category: useCategory(() => bill.categoryCode) }),
  sections(bill, { category }) {
    const f = fields(bill)
    const { projectId, distributionDtList, progressVoList, progressNodeVoList } = bill
    return [
      section('基本信息', [head(bill, { order: ['number', 'time', 'applicant', 'department'] })]),
      section('项目信息', [
        f.pick('projectId', '项目名称', distributionProjects, {
          required: true,
          check: id => !/[^\s"]/.test(id) && '请选择项目名称!',
          query: { projectStatus: '2' },
          onPick: project => takeProject(bill, project),
        }),
        fixed([['项目档案编号', bill.finalNo], ...projectLines(bill, { onForm: true })]),
      ]),
      section('任务信息', [
        f.pick('taskId', '任务档案编号', taskFiles, {
          required: true,
          locked: !projectId && '请先选择项目',
          query: { projectId, label: 'billNo', customParams: waiting, searchPlaceholder: '请输入任务档案编号' },
          brings: ({ id }) => (id ? paymentsOfTask(id) : undefined),
          onPick: (task, payments) => takeTask(bill, task, payments),
        }),
        fixed(taskLines(bill, { onForm: true })),
        departmentField(bill),
        f.pick('minister', '部门负责人', persons, { multi: true, query: { departIds: bill.executeDepart } }),
        f.pick('projectLeading', '项目负责人', personsPopup, { query: { empUserType: 'full_research' } }),
        ...categoryFields(bill, category, { readonly: true }),
        f.area('instruction', '说明'),
        f.files('taskFile', '任务附件'),
      ]),
      section(
        '项目成员',
        foldedRows(distributionDtList, memberName, row => memberLines(bill, row)),
      ),
      section('项目预算', [fixed(budgetLines(bill, '人工成本(元)'))]),
      section('任务进度', [
        fixed([['进度模板', named(progressTemplates, bill.templateId)], ...templateLines(bill, { onForm: true })]),
        ...(progressVoList.length ? foldedRows(progressVoList, nodeName, progressLines) : []),
      ]),
      !isByUnit(bill) &&
        section('款项进度', foldedRows(progressNodeVoList, nodeName, paymentLines, '合同未签订，暂无数据')),
    ]
  },
  checkFirst: bill => !bill.handlerDeptId && '请选择部门!',
  check: bill => (!bill.taskType && '请选择任务类型!') || hasOneHead(bill),
  afterSave: mayBeDistributed,
})
