/*
 * Builds the form for moving money between companies and teams: how much, what for and until when,
 * then the giving and the receiving side. All fields are required except the attachments.
 */
import { isPositive } from '@/bills/shared/amounts'
import { capitalAllot } from '@/bills/finance/capitalAllot'
import { fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { companies, teams } from '@/qx-components/pickers'

/**
 * Lets the fields below say `{ required }` for short.
 */
const required = true

export default billForm(capitalAllot, {
  // Both teams are picked with the same `tdlx` query, independently of the company chosen beside
  // them.
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill),
        f.money('applyMoney', '申请金额(元)', { required, check: isPositive('请输入正确的金额!') }),
        f.dict('allotType', '调拨分类', 'allot_type', { required }),
        f.date('usedDate', '使用日期', { required }),
        f.date('anticipateReturnDate', '预计归还日期', { required }),
        f.area('purpose', '资金用途', { required, maxlength: 100 }),
        f.pick('allotOutUnit', '调出公司', companies, { required }),
        f.pick('allotOutTeam', '调出团队', teams, { required, query: { tdlx: 3 } }),
        f.pick('allotInUnit', '调入公司', companies, { required }),
        f.pick('allotInTeam', '调入团队', teams, { required, query: { tdlx: 3 } }),
      ]),
      section('附件信息', [f.files('attachment')]),
    ]
  },
})
