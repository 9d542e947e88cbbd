/*
 * Shows a project preparation bill as basic lines, one card per row of itemList, seal lines and
 * attachments. setup runs on the bill and the page's options, and its result, isToDo and the
 * seals, is what sections receives next to the bill.
 */
import { itemLines, prepareProject } from '@/bills/project/prepareProject'
import { applicantLines } from '@/bills/shared/applicantLines'
import { checkableName } from '@/bills/shared/projectName'
import { lateSeals, sealLines } from '@/bills/shared/seal'
import { attachments, billDetail, cards, lines, place } from '@/frames/detail'

export default billDetail(prepareProject, {
  // isToDo falls back to false when the option is undefined, so checkableName is handed a real
  // boolean. The seals are made here and merely passed on to sealLines below.
  setup: (bill, { isToDo = false }) => ({ isToDo, seals: lateSeals(bill) }),
  sections: (bill, { isToDo, seals }) => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ...applicantLines(bill),
      ['项目名称', checkableName(bill.mc, isToDo)],
      ['经营团队', bill.ywtd_dictText],
      ['项目承接人', bill.cjr_dictText],
      ['签订单位', bill.qddw_dictText],
      ['业绩归属年度', bill.yjgsnd_dictText],
      ['业主单位', bill.yzdw_dictText],
      ['联系人', bill.lxr_dictText],
      ['联系电话', bill.lxdh],
      ['项目所在地址', place(bill.ssq, bill.projectAddress)],
      ['项目来源', bill.xmly_dictText],
      ['预计合同额(元)', bill.yjhte],
      ['大写', bill.dx],
      ['立项事由及说明', bill.lxsyjsm],
    ]),
    cards('项目任务', () => bill.itemList, itemLines),
    ...sealLines(bill, seals),
    attachments(bill.xgfj),
  ],
})
