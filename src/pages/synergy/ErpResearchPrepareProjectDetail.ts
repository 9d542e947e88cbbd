/*
 * Read-only detail page for a preparatory research project, either new or a change to an earlier
 * one. It follows the layout of the research project page and shares its cost, period, staff and
 * partner helpers, but reads differently named fields. The change lines and the change attachments
 * depend on applyType being 2.
 */
import {
  estimatedCostLines,
  hasPartner,
  periodLines,
  researchPrepareProject,
  staffLines,
} from '@/bills/project/research'
import { applicantLines } from '@/bills/shared/applicantLines'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(researchPrepareProject, {
  sections(bill) {
    // Also picks the test for 项目名称. With applyType 1 the name is shown whatever isChangeName
    // holds; with applyType 2 it is shown if isChangeName is 1, so a change that leaves the name
    // alone has no such line.
    const isChange = is(bill.applyType, 2)
    return [
      lines('基本信息', [
        ['单据编号', bill.billNo],
        ...applicantLines(bill),
        isChange && ['待变更预立项', bill.finalId_dictText],
        isChange && ['变更类型', bill.changeType_dictText],
        isChange && ['变更项目名称', bill.isChangeName_dictText],
        is(isChange ? bill.isChangeName : bill.applyType, 1) && ['项目名称', bill.mc],
        ['研发归属年度', bill.yjgsnd_dictText],
        ['研发类型', bill.developmentType_dictText],
        ['项目负责人', bill.cjr_dictText],
        ['费用所属团队', bill.ywtd_dictText],
        ['费用所属公司', bill.businessCompanyId_dictText],
        hasPartner(bill) && ['合作单位', bill.yzdw_dictText],
        ...periodLines(bill),
        ['预立项事由及说明', bill.lxsyjsm],
        isChange && ['预立项变更事由及说明', bill.lxbgsyjsm],
      ]),
      lines('预计费用', estimatedCostLines(bill)),
      cards(
        '项目任务',
        () => bill.tasks,
        row => [['业务编码', row.ywfl], ['业务名称', row.ywmc], ...staffLines(row), ['任务说明', row.taskDescription]],
        { tab: '研发任务' },
      ),
      attachments(bill.xgfj, '预立项相关附件'),
      isChange && attachments(bill.xgbgfj, '预立项变更相关附件'),
    ]
  },
})
