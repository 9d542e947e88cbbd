/*
 * Runs the project forms in the browser, mostly as whole pages and in part as fields mounted on a
 * bare stage. The tests look at what a choice does to messages, to values edited by hand and to
 * open editors. Several edit the address after a pick and then look for that edit, because a
 * repeated takeover would overwrite it.
 */
import { fill, isAt, pick, says, tap, turn } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { reactive, ref } from 'vue'
import { useForm } from '@/fields'
import { rowList } from '@/frames/form'
import { openPage } from '@/platform'
import { projectFields } from './commonFields'
import { ProjectApplyBill } from './projectApply'
import { ProjectTaskRow, taskRow } from './taskRow'

test.each([
  ['ErpOmcProjectApplyForm', () => turn('数据来源', '预立项')],
  ['ErpOmcProjectChangeForm', () => pick('选择已立项项目', '项目阶段')],
])('%s: what fills the form anew takes its messages away', async (form, choose) => {
  const screen = await stage({ render: () => null })
  await openPage(`/pages/project/${form}`)
  // Submitting the empty form brings up the messages. One of them must be seen before the choice,
  // or their absence afterwards would prove nothing.
  await tap('保存并提交')
  await says('请选择主生产团队!')
  await choose()
  await expect.element(screen.getByRole('alert').first()).not.toBeInTheDocument()
})

test('a node checks the phone that it cannot change', async () => {
  // '123' is no valid phone number.
  const bill = reactive(Object.assign(new ProjectApplyBill(), { contactTel: '123' }))
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      // No field is open here. The phone is checked all the same, because `projectFields` gives it
      // `checksClosed`.
      form = useForm({ record: bill, editable: () => [] })
      return () => projectFields(bill)
    },
  })
  expect(form.checkFields()).toBe('请输入正确的联系方式!')
})

// The columns are the picker's label, the page, and what must happen before the picker can be
// used. On the change form that is a refusal set up for the contract request.
test.each([
  ['预立项', 'ErpOmcProjectApplyForm', () => turn('数据来源', '预立项')],
  ['投标档案', 'ErpOmcProjectApplyForm', () => turn('数据来源', '投标档案')],
  ['选择已立项项目', 'ErpOmcProjectChangeForm', () => control('refuse', 'queryContractByProjectId')],
])('the same %s confirmed again takes nothing over', async (source, form, prepare) => {
  const screen = await stage({ render: () => null })
  // A locator is looked up when it is used, so it can be made before the picker is open.
  const first = screen.getByRole('radio', { name: /项目名称/ }).first()
  await openPage(`/pages/project/${form}`)
  await prepare()
  await screen.getByLabelText(source).last().click()
  await first.click()
  await tap('确定')
  // Waits until the first choice has filled the form. An earlier edit could be overwritten by the
  // takeover still to come.
  await expect.element(screen.getByLabelText('项目详细地址')).not.toHaveValue('')
  await fill('项目详细地址', '改过的地址')

  await screen.getByLabelText(source).last().click()
  // The picker has the earlier choice ticked, so confirming it picks the same record.
  await expect.element(first).toBeChecked()
  await tap('确定')
  await isAt(`/pages/project/${form}`)
  // Saving waits for a choice that is under way.
  await tap('保存')
  await isAt('/stage')
  // The edited address in the request shows that the second confirmation did not take the record
  // over again.
  expect((await received('erpOmcProjectApply/add')).at(-1)!.body).toMatchObject({ projectAddress: '改过的地址' })
})

test('a project whose rows were refused brings them alone when it is confirmed again', async () => {
  const screen = await stage({ render: () => null })
  const first = screen.getByRole('radio', { name: /项目名称/ }).first()
  await openPage('/pages/project/ErpOmcProjectChangeForm')
  await control('refuse', 'queryContractByProjectId')
  // The project itself still arrives, so the form is filled while its task rows are missing.
  await control('refuse', 'erpOmcProjectTask/queryByProjectId')
  await screen.getByLabelText('选择已立项项目').click()
  await first.click()
  await tap('确定')
  await expect.element(screen.getByLabelText('项目详细地址')).not.toHaveValue('')
  await expect.element(screen.getByText('任务1')).not.toBeInTheDocument()
  await fill('项目详细地址', '改过的地址')

  await screen.getByLabelText('选择已立项项目').click()
  await expect.element(first).toBeChecked()
  await tap('确定')
  // This time the rows are not refused and they appear. The address keeps its edit, so the
  // project's own fields were not taken over a second time.
  await says('任务1')
  await expect.element(screen.getByLabelText('项目详细地址')).toHaveValue('改过的地址')
})

test('an open editor is locked as soon as a receipt contract is known', async () => {
  const bill = reactive(Object.assign(new ProjectApplyBill(), { categoryList: [new ProjectTaskRow()] }))
  // Lives outside the bill, and the render function reads it, so a change draws the rows anew with
  // new rights.
  const hasReceiptContract = ref(false)
  const screen = await stage({
    setup() {
      useForm({ record: bill })
      return () => rowList(bill, 'categoryList', taskRow(bill, { hasReceiptContract: hasReceiptContract.value }))
    },
  })
  await tap('编辑任务1')
  // Typing works at first, which shows that the editor was open before the lock.
  await fill('分配合同额', '5')
  hasReceiptContract.value = true
  await expect.element(screen.getByLabelText('分配合同额').last()).toHaveAttribute('aria-readonly', 'true')
})
