/*
 * Draws the general tab of a project's overview from a report that is handed in as a function. The
 * three sections of facts call it when they draw, while the cost tables first ask whether it has
 * arrived, since they need its id for requests of their own. A tap on the signing unit only raises
 * signingUnit; what follows is up to the parent.
 */
import { defineComponent, h, type PropType } from 'vue'
import { link, type Late, type Line } from '@/frames/detail'
import { tracked } from '@/frames/detail/late'
import { nullAsDash, orDash } from '../dashes'
import { drawSections, facts } from '../sections'
import Costs from './Costs'
import type { ProjectReport } from './report'

const projectLines = (report: ProjectReport): Line[] => [
  ['项目名称', orDash(report.projectName)],
  ['项目编号', orDash(report.projectFinalNo)],
  ['经营团队', orDash(report.teamName)],
  ['业主单位', orDash(report.ownerUnitName)],
  ['项目承接人', orDash(report.undertakerName)],
  ['项目来源', orDash(report.projectSource_dictText)],
]

const contractLines = (report: ProjectReport, showContracts: () => void): Line[] => [
  ['签订单位', link(orDash(report.signUnitName), showContracts)],
  ['收款合同总额(元)', nullAsDash(report.collectContractAmountMoney)],
  ['付款合同总额(元)', nullAsDash(report.payContractAmountMoney)],
  ['已回款金额(元)', nullAsDash(report.realCollectionContractAmountMoney)],
  ['已付款金额(元)', nullAsDash(report.realPayContractAmountMoney)],
  ['已完成进度', '--'],
  ['已确认收入', '--'],
]

const costLines = (report: ProjectReport): Line[] => [
  ['实际成本总额(元)', nullAsDash(report.costAmonut)],
  ['预算成本总额(元)', nullAsDash(report.totalProjectBudget)],
]

export default defineComponent({
  props: { report: { type: Function as PropType<Late<ProjectReport>>, required: true } },
  emits: ['signingUnit'],
  // Taking report out of the props keeps the function, not its data, so each draw still calls it
  // for the current state.
  setup({ report }, { emit }) {
    /** Not before the report is here: totals of 0 would be taken for an answer. */
    function costs() {
      const { value, missing } = tracked(report)
      // While anything is missing this gives false in place of a section, and Costs, which sends
      // its requests on setup, is not created.
      return !missing.length && h(Costs, { key: 'costs', projectId: value.id })
    }
    return drawSections(() => [
      facts('项目概况', () => projectLines(report())),
      facts('合同信息', () => contractLines(report(), () => emit('signingUnit'))),
      facts('总成本信息', () => costLines(report())),
      costs(),
    ])
  },
})
