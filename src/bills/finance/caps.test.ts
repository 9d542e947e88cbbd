/*
 * Checks in a browser which messages about exceeded amounts appear for progress payments and for
 * the tax of claims. Each case has a name, a function that draws fields and the exact messages
 * expected; the test mounts the fields, runs the form's check once and compares the alerts.
 */
import { defineComponent, reactive, type VNode } from 'vue'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { stage } from '#tests/stage'
import { useForm, type Maybe } from '@/fields'
import { taxFields } from './claims/taxFields'
import { ProgressPayment } from './progressPayment/progressPayment'
import { constructionSection, ownerSection } from './progressPayment/sideSections'
import type { ProgressChoices } from './progressPayment/useProgressChoices'

const words = { amount: { missing: '无', wrong: '错' } }
const tax = '税费金额不能大于报销金额!'

/**
 * Both adjusted contract amounts start at 100.00, and a case adds or overrides fields on either
 * side. The bill is made once, when the table of cases is built; the returned function only draws
 * it.
 */
function payment(owner: object, side: object) {
  const bill = reactive(new ProgressPayment())
  Object.assign(bill.ownerInfo, { ownerAdjustedContractAmount: '100.00' }, owner)
  Object.assign(bill.constructInfo, { constructionAdjustedContractAmount: '100.00', isSpecialInvoice: '1' }, side)
  const choices = {} as ProgressChoices
  return () => [ownerSection(bill, choices), constructionSection(bill, choices)]
}

test.each<[string, () => Maybe<VNode>[], string[]]>([
  [
    'a payment above its lowered contracts',
    payment({ ownerReturnedAmount: '100.01' }, { reimbursementAmount: '100.01', currentPaymentAmount: '300.00' }),
    ['已回款金额不能大于调整后合同金额!', '报销金额不能大于调整后合同金额!', '本次支付金额不能大于调整后合同金额!'],
  ],
  ['a payment with more tax than it bears', payment({}, { reimbursementAmount: '50.00', taxAmount: '60.00' }), [tax]],
  [
    'a payment that reaches all bounds',
    payment(
      { ownerReturnedAmount: '100.00' },
      { reimbursementAmount: '100.00', taxAmount: '100.00', currentPaymentAmount: '100.00' },
    ),
    [],
  ],
  ['a fee', () => taxFields({ isSpecial: '1', amount: '50.00', taxation: '60.00' }, 'fee', words), [tax]],
  ['a fee whose tax is locked', () => taxFields({ isSpecial: '0', amount: '5', taxation: 6 }, 'fee', words), []],
  ['a trip', () => taxFields({ isSpecial: '1', amount: '50.00', taxation: '60.00' }, 'trip', words), []],
])('what is said of %s', async (_, draw, said) => {
  let check!: () => unknown
  await stage(
    defineComponent(() => {
      // useForm runs in the component's setup, so its check is handed out through the outer
      // variable for use after mounting.
      check = useForm().checkFields
      return draw
    }),
  )
  // Without this wait, a case that expects no message could pass on a page that has drawn nothing
  // yet.
  await vi.waitFor(() => expect(document.querySelector('.field')).toBeTruthy())
  check()
  // Keeps only the alerts that contain 大于, so complaints about fields a case leaves blank don't
  // count.
  const messages = () =>
    screen
      .getByRole('alert')
      .elements()
      .map(one => one.textContent)
      .filter(text => text?.includes('大于'))
  await vi.waitFor(() => expect(messages()).toEqual(said))
})
