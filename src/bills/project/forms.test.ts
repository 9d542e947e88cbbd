import { pick, says, tap, turn } from '#tests/roads/taps'
import { stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { useForm } from '@/fields'
import { openPage } from '@/platform'
import { projectFields } from './commonFields'
import { ProjectApplyBill } from './projectApply'

test.each([
  ['ErpOmcProjectApplyForm', () => turn('数据来源', '预立项')],
  ['ErpOmcProjectChangeForm', () => pick('选择已立项项目', '项目阶段')],
])('%s: what fills the form anew takes its messages away', async (form, choose) => {
  const screen = await stage({ render: () => null })
  await openPage(`/pages/project/${form}`)
  await tap('保存并提交')
  await says('请选择主生产团队!')
  await choose()
  await expect.element(screen.getByRole('alert').first()).not.toBeInTheDocument()
})

test('a node checks the phone that it cannot change', async () => {
  const bill = reactive(Object.assign(new ProjectApplyBill(), { contactTel: '123' }))
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm({ record: bill, editable: () => [] })
      return () => projectFields(bill)
    },
  })
  expect(form.checkFields()).toBe('请输入正确的联系方式!')
})
