/*
 * Checks the department and category fields in a browser, against a server whose answers the tests
 * can hold back, refuse and count. Each test mounts a field on a reactive bill, then chooses in
 * the popup or changes the bill from outside, and compares what the field shows with what the bill
 * holds. A hold or refusal has to be set before the change that sets off the reading, or the
 * answer could arrive first.
 */
import { reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { fields, useForm } from '@/fields'
import { control, received, stage } from '#tests/stage'
import { NOT_READ } from '../input/notRead'

/**
 * Exact, because a name otherwise matches as a part: "环境咨询" would also find "展开环境咨询事业部".
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true })
/**
 * Waits until the popup's button has gone, so that the next step does not meet a popup that is
 * still closing.
 */
const confirm = async () => {
  await button('确定').click()
  await vi.waitFor(() => expect(button('确定').elements()).toHaveLength(0))
}

test('a stored department shows its path and hands it to the form; fields side by side ask once', async () => {
  const bill = reactive({ department: '', departmentText: '', other: '' })
  const f = fields(bill)
  await stage(() => [
    f.department('department', '执行部门', { text: 'departmentText' }),
    f.department('other', '申请部门', { readonly: true }),
  ])
  await screen.getByRole('button', { name: '执行部门' }).click()
  await button('展开环境咨询事业部').click()
  await screen.getByRole('radio', { name: '环评一部' }).click()
  await confirm()
  await expect.element(screen.getByRole('button', { name: '执行部门 环境咨询事业部/环评一部' })).toBeVisible()
  expect(bill.departmentText).toBe('环境咨询事业部/环评一部')
  // Counted after the choice, so the comparison below measures only what the second field adds: a
  // single request, although two fields now hold the id.
  const reads = (await received('sysDepart/queryTreeList')).length

  bill.other = bill.department
  await expect.element(screen.getByRole('textbox', { name: '申请部门' })).toHaveTextContent('环境咨询事业部/环评一部')
  expect((await received('sysDepart/queryTreeList')).length).toBe(reads + 1)

  await control('refuse', 'sysDepart/queryTreeList', { message: '查询超时' })
  bill.department = 'unknown'
  await expect.element(screen.getByRole('button', { name: `执行部门 ${NOT_READ}` })).toBeVisible()
  // A refusal is set up again, but this time the bill brings the name along with the id. The field
  // shows that name and no error message appears.
  await control('refuse', 'sysDepart/queryTreeList', { message: '查询超时' })
  Object.assign(bill, { department: 'told', departmentText: '环评二部' })
  await expect.element(screen.getByText('查询超时')).not.toBeInTheDocument()
  await expect.element(screen.getByRole('button', { name: '执行部门 环评二部' })).toBeVisible()
})

test('several departments: the last one first, nothing when the form refuses or nobody confirms', async () => {
  const bill = reactive({ tenderDept: '' })
  // Refuses the first choice and agrees to every later one.
  const accept = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true)
  const onPick = vi.fn()
  const f = fields(bill)
  await stage(() => f.department('tenderDept', '投标部门', { multi: true, accept, onPick }))
  const choose = async () => {
    await screen.getByRole('button', { name: '投标部门' }).click()
    await screen.getByRole('checkbox', { name: '人力资源中心' }).click()
    await screen.getByRole('checkbox', { name: '财务中心' }).click()
  }
  await choose()
  await confirm()
  await vi.waitFor(() => expect(accept).toHaveBeenCalledOnce())
  await expect.element(screen.getByRole('button', { name: '投标部门' })).toHaveTextContent('请选择投标部门')

  // The same boxes are ticked again: the refused choice was not kept, otherwise these taps would
  // untick them.
  await choose()
  await confirm()
  await expect.element(screen.getByRole('button', { name: '投标部门 财务中心,人力资源中心' })).toBeVisible()
  // `onPick` gets the records in the order of the taps, while the bill and the field put the last
  // one first.
  const [[people, finance]] = onPick.mock.calls[0] as [{ id: string; minister: string }[]]
  expect(bill.tenderDept).toBe(`${finance!.id},${people!.id}`)
  expect(people!.minister).toBe('sunlijuan')
})

test('a department that the form names in its own way is shown so', async () => {
  const bill = reactive({ dept: '', dept_dictText: '' })
  // The field has no `text` option here, yet it shows what `onPick` wrote into `dept_dictText`
  // instead of the department's own path.
  await stage(() =>
    fields(bill).department('dept', '投标部门', { onPick: ({ name }) => (bill.dept_dictText = `本部/${name}`) }),
  )
  await screen.getByRole('button', { name: '投标部门' }).click()
  await screen.getByRole('radio', { name: '财务中心' }).click()
  await confirm()
  await expect.element(screen.getByRole('button', { name: '投标部门 本部/财务中心' })).toBeVisible()
})

test('a category is a leaf, named with the one above it', async () => {
  const bill = reactive({ categoryCode: 'B0201' })
  const onPick = vi.fn()
  const f = fields(bill)
  await stage(() => f.category('categoryCode', '业务分类', { selectParent: false, onPick }))
  await screen.getByRole('button', { name: '业务分类 工程设计/可行性研究' }).click()
  await expect.element(screen.getByRole('radio', { name: '可行性研究' })).toBeChecked()
  // A tap on the parent only opens it, as `selectParent` is off; the leaf below is the choice.
  await button('环境咨询').click()
  await screen.getByRole('radio', { name: '排污许可' }).click()
  await confirm()
  // The name handed over is the full title with the parent, while the code is that of the leaf
  // alone.
  await vi.waitFor(() =>
    expect(onPick).toHaveBeenCalledWith({ categoryCode: 'B0102', categoryName: '环境咨询/排污许可' }, undefined, true),
  )
  expect(bill.categoryCode).toBe('B0102')
})

test('a save waits for another department’s name, and one that can’t be read leaves none of the former', async () => {
  const bill = reactive({ department: '1000000000000000105', departmentText: '旧部门' })
  let form!: ReturnType<typeof useForm>
  // `useForm` is called in the setup of the component that renders the field, so that the form
  // learns of the field's pending reading.
  await stage({
    setup() {
      form = useForm()
      return () => fields(bill).department('department', '执行部门', { text: 'departmentText', readonly: true })
    },
  })
  await control('hold', 'sysDepart/queryTreeList')
  bill.department = '1000000000000000108'
  // While the answer is held, the bill has the new id but not yet its name, so the form must count
  // as busy.
  await expect.poll(() => form.isBusy.value).toBe(true)
  await control('release')
  await expect.poll(() => form.isBusy.value).toBe(false)
  expect(bill.departmentText).toBe('环境咨询事业部/环评一部')

  await control('refuse', 'sysDepart/queryTreeList', { message: '查询超时' })
  bill.department = 'unknown'
  // The former name would be wrong beside the new id, so it is emptied; the failed reading must
  // not keep the form busy either.
  await expect.poll(() => bill.departmentText).toBe('')
  expect(form.isBusy.value).toBe(false)
})

test('an answer for a department that the form has dropped names nothing', async () => {
  const bill = reactive({ department: '1000000000000000105', departmentText: '' })
  const f = fields(bill)
  await control('hold', 'sysDepart/queryTreeList')
  await stage(() => f.department('department', '执行部门', { text: 'departmentText' }))
  // The request has to be under way before the bill is emptied, otherwise no late answer would be
  // tested.
  await vi.waitFor(async () => expect((await received('sysDepart/queryTreeList')).length).toBeGreaterThan(0))
  bill.department = ''
  await control('release')
  // Nothing is supposed to happen, so there is no change to wait for; a fixed pause gives the late
  // answer time to do harm.
  await new Promise(resolve => setTimeout(resolve, 500))
  expect(bill.departmentText).toBe('')
  await expect.element(screen.getByRole('button', { name: '执行部门' })).toHaveTextContent('请选择执行部门')
})
