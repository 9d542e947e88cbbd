/*
 * Builds the application form for project progress payments. What `prepare` reads goes on to
 * setup, and the choices made there drive the project picker as well as the owner and construction
 * sections. Applicant, year and the project's paid figures are shown but can't be edited here.
 */
import { readPaid } from '@/bills/finance/progressPayment/lookUps'
import { progressPayment } from '@/bills/finance/progressPayment/progressPayment'
import { constructionSection, ownerSection } from '@/bills/finance/progressPayment/sideSections'
import { lostByProject, useProgressChoices } from '@/bills/finance/progressPayment/useProgressChoices'
import { fields, section } from '@/fields'
import { billForm, head, mayEmpty } from '@/frames/form'
import { companies, projects, teams } from '@/qx-components/pickers'

export default billForm(progressPayment, {
  prepare: readPaid,
  // The third argument is the result of `prepare`, so the paid figures needn't be read again.
  setup: (bill, _at, paid) => useProgressChoices(bill, paid),
  sections(bill, choices) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
        f.pick('projectId', '关联项目', projects, {
          ...choices.project,
          // The list of what would be lost is worked out at the moment of the change, so it covers
          // what was entered since the form opened. Standing after the spread, this `accept`
          // overrides one from `choices.project`.
          accept: () => mayEmpty(lostByProject(bill), '关联项目'),
          required: true,
          placeholder: '请选择项目名称',
        }),
        f.pick('applicant', '申请单位', companies, { readonly: true, required: true }),
        f.pick('projectBusiTeamId', '费用所属团队', teams, { query: { tdlx: 3 } }),
        f.dict('projectYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
        f.money('projectPaidTotalAmount', '本项目累计支付金额（元）', { readonly: true }),
        f.shown('projectPaidRate', '本项目累计支付比例（%）'),
        f.dict('isAdvance', '是否垫付工程款', 'YES_OR_NO', { required: true }),
        f.dict('projectPurchaseCategories', '采购类别', 'purchase_categories', { required: true }),
        f.area('remark', '备注'),
      ]),
      ownerSection(bill, choices),
      constructionSection(bill, choices),
      section('附件信息', [f.files('attachments')]),
    ]
  },
})
