/*
 * Describes a one-step form for reporting damaged goods: the team and the damaged item must be
 * given, while area, remark and attachments are optional. The frame gets no check of the whole
 * bill.
 */
import { goodsMaintenance } from '@/bills/office/goodsMaintenance'
import { fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default billForm(goodsMaintenance, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('新增', [
        head(bill),
        f.pick('teamId', '所属团队', teams, { required: '请选所属营团队!', query: { tdlx: 3 } }),
        f.text('damageGoods', '损坏物品', { required: true }),
        f.area('damageZone', '损坏区域'),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  buttons: { submit: '保存提交' },
})
