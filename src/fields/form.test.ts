/*
 * Draws fields in a browser page and tests how a form opens, requires and checks them by paths
 * into a record. `node` builds a bill whose nested fee and row also have a `tax`, so that only the
 * path tells these entries apart. The later tests stage smaller forms and keep what `useForm`
 * returns in `setup`, to call `checkFields` once the fields are drawn.
 */
import { defineComponent, reactive } from 'vue'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { stage } from '#tests/stage'
import { fields, own, TOLD, useForm, useFormAround, type Form, type Paths } from '.'

/**
 * `Asking` is a component of its own below the form, because `inject` doesn't see what the same
 * component provides.
 */
async function node(editable: Paths, required: Paths = []) {
  const bill = reactive({ tax: '', start: '', end: '', fee: { tax: '' }, rows: [{ tax: '', note: '' }] })
  let form!: ReturnType<typeof useForm>
  let around!: Form
  const Asking = defineComponent(() => ((around = useFormAround()), () => null))
  await stage({
    setup() {
      form = useForm({ record: bill, editable: () => editable, required: () => required })
      return () => [
        fields(bill).text('tax', '单据税'),
        fields(bill).range('start', 'end', '期间'),
        fields(bill.fee).text('tax', '费用税'),
        ...bill.rows.flatMap(row => [fields(row).text('tax', '行税'), fields(row).text('note', '行注')]),
        own(Asking),
      ]
    },
  })
  await expect.element(screen.getByText('行注')).toBeVisible()
  return { bill, form, around }
}
/**
 * Labels come in document order, so the expected lists follow the order in which `node` draws.
 */
const open = () => [...document.querySelectorAll('.field:not(.field--locked) label')].map(one => one.textContent.trim())

// A path covers itself and what follows it after a dot: `rows` opens `rows.tax` and `rows.note`,
// but `row` opens neither.
test.each([
  [['tax'], ['单据税']],
  [
    ['start', 'fee.tax'],
    ['期间', '费用税'],
  ],
  [['rows.tax'], ['行税']],
  [['rows'], ['行税', '行注']],
  [['row', 'note'], []],
])('%j opens %j', async (editable, labels) => {
  await node(editable)
  expect(open()).toEqual(labels)
})

test('rows that come later follow the same paths, and an editor gets them as its own', async () => {
  const { bill, around } = await node(['rows.tax'], ['rows.note', 'tax'])
  // The new row has no path yet, which makes the form walk the bill again.
  bill.rows = [...bill.rows, { tax: '', note: '' }]
  await expect.poll(open).toEqual(['行税', '行税'])
  // `rows.tax` doesn't cover `rows` itself: the list is not open whole, but one field of its rows
  // is.
  expect([around.mayEdit(bill, 'rows'), around.mayEditRows(bill, 'rows')]).toEqual([false, true])
  const { editable, required } = around.rulesOfRows(bill, 'rows')
  // Paths are cut to the row: `rows.tax` becomes `tax`, while the bill's own `tax` drops out.
  expect([editable!(), required!()]).toEqual([['tax'], ['note']])
})

test('what a node requires is asked whether it is open or not', async () => {
  const { bill, form } = await node(['rows.tax'], ['rows.tax', 'fee.tax'])
  // Both entries are empty. The closed fee stands above the row, so its message is the one
  // answered.
  expect(form.checkFields()).toBe('请输入费用税!')
  bill.fee.tax = '1'
  expect(form.checkFields()).toBe('请输入行税!')
  bill.rows[0]!.tax = '0'
  expect(form.checkFields()).toBeUndefined()
})

test('a check may object without a word; a star alone asks nothing', async () => {
  const f = fields(reactive({ way: '', code: 'x' }))
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm()
      return () => [f.text('way', '方式', { starred: true }), f.text('code', '代码', { check: () => TOLD })]
    },
  })
  await expect.element(screen.getByText('*')).toBeVisible()
  // The empty starred field stands first, so its message would be answered here if the star
  // brought a rule.
  expect(form.checkFields()).toBe(TOLD)
  await expect.element(screen.getByRole('alert')).not.toBeInTheDocument()
})

test('a warning shows at once and objects to nothing; a category may show its code, or a name of the record', async () => {
  const bill = reactive({ name: '甲', code: 'B0101', retired: 'B99' })
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm()
      const f = fields(bill)
      return () => [
        f.text('name', '名称', { warning: '名称已存在' }),
        f.category('code', '编码', { shows: bill.code }),
        f.category('retired', '分类', { shows: '清洁生产' }),
      ]
    },
  })
  await expect.element(screen.getByRole('alert')).toHaveTextContent('名称已存在')
  await expect.element(screen.getByText('B0101')).toBeVisible()
  await expect.element(screen.getByText('清洁生产')).toBeVisible()
  expect(form.checkFields()).toBeUndefined()
})

test.each([
  [false, undefined],
  [true, '请输入正确的手机号码!'],
])('a closed field with checksClosed %s objects with %s', async (checksClosed, objection) => {
  const bill = reactive({ phone: '123' })
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      // An empty list closes every field, whereas undefined would open them all.
      form = useForm({ record: bill, editable: () => [] })
      return () => fields(bill).text('phone', '手机号码', { checksClosed, check: () => '请输入正确的手机号码!' })
    },
  })
  await expect.element(screen.getByText('123')).toBeVisible()
  expect(form.checkFields() || undefined).toBe(objection)
})
