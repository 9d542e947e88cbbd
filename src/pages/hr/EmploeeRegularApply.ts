/*
 * Builds the form for making an employee regular from shared regularFields and an attachment
 * section. setup works out the days of two dates once and hands them to sections.
 */
import { ownPost } from '@/bills/personnel/ownFile'
import { regular } from '@/bills/personnel/regular/regular'
import { regularFields } from '@/bills/personnel/regular/regularFields'
import { fields, section, take } from '@/fields'
import { billForm } from '@/frames/form'
import { dayOf } from '@/utils/dates'

export default billForm(regular, {
  async prepare(bill) {
    // A stored bill keeps its own post and team; only a new one takes them from ownPost.
    if (!bill.id) take(bill, await ownPost(), ['positionCategory', 'teamId'], { positionId: 'postCode' })
  },
  setup: bill => ({ days: { graduationDate: dayOf(bill.graduationDate), entryTime: dayOf(bill.entryTime) } }),
  sections: (bill, { days }) => [
    section('基本信息', regularFields(bill, { days })),
    section('相关附件', [fields(bill).files('attachment')]),
  ],
  buttons: { draft: '保存草稿' },
})
