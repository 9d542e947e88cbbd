/*
 * Describes a line of the bill that asks for more people: its name, its fields and what follows
 * from a change. The fields work on a single line, while `onChange` takes the rows together and
 * writes their total to the bill.
 */
import { MOST } from '@/bills/shared/amounts'
import { POSTS } from '@/bills/shared/tableDicts'
import { fields } from '@/fields'
import type { RowKind } from '@/frames/form'
import { sum } from '@/utils/money'
import { PostRequirementItem, type PostRequirementBill } from './postRequirement'

export const headCount = { required: true, digit: 0, min: 0, max: MOST }

export const jobRow = (bill: PostRequirementBill): RowKind<PostRequirementItem> => ({
  record: PostRequirementItem,
  name: '岗位明细',
  fields(row) {
    const f = fields(row)
    return [
      f.dict('positionCategory', '岗位序列', 'position_category', { required: true }),
      f.dict('postId', '岗位名称', POSTS, { required: true, placeholder: '请选择岗位' }),
      f.text('workAddress', '工作地点', { required: true }),
      f.number('requireQuantity', '所需人数', {
        ...headCount,
        // `min` lets 0 through, so this turns it away. An empty entry counts as 0 and 'abc' as
        // NaN; neither is greater than 0, whereas `count <= 0` would miss NaN.
        check: count => !(Number(count) > 0) && '请输入所需人数!',
      }),
      f.dict('educationalRequirements', '学历要求', 'educational_requirements', { required: true }),
      f.dict('sexRequirements', '性别要求', 'sex_requirements', { required: true }),
      f.dict('professionalRequirement', '专业要求', 'professional_requirement', { required: true }),
      f.dict('workExperience', '工作经验', 'work_experience', { required: true }),
      f.text('salarySection', '薪资区间（元）', {
        required: '请选择薪资区间（元）!',
        placeholder: '请输入薪资区间（元）',
      }),
      f.date('expectationTime', '期待到岗时间', { required: true }),
    ]
  },
  onChange: rows => void (bill.requireQuantity = sum(rows, 'requireQuantity')),
})
