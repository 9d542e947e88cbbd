/*
 * Walks through the offset row's form in a browser: add a row, pick a bill, type an amount, save.
 * Loans and payment slips get figures of different shapes that must lead to the same remainder.
 */
import { control, stage } from '#tests/stage'
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { useForm } from '@/fields'
import { rowList } from '@/frames/form'
import { offsetRow, type OffsetRow } from './offsets'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
/**
 * Whatever the command is called, the body reports success, so the caller receives `result` as its
 * data.
 */
const answer = (path: string, result: unknown) =>
  control('refuse', path, { body: { success: true, code: 200, result } })

/**
 * Three repayments add up to 1800 settled, the same as `onChargedAmount` of the slip below.
 */
const loan = { amount: 5000, repaymentAmount: 1000, travelReimbursementAmount: 500, expenseReimbursementAmount: 300 }
const fee = { currentPaidAmount: 5000, onChargedAmount: 1800 }

// The slip's figures come as a list, since `figuresOfSlip` reads the first fee of several.
test.each([
  ['1', '冲账借款单据', 'erpFinanceLoanBill/list', 'erpFinanceLoanBill/queryById', loan],
  ['2', '冲账付款单单据', 'erpFinancePaymentSlip/allList', 'queryBillInfoByBillId', [fee]],
])('an offset of type %s leaves what was open less itself', async (relBillType, label, list, read, figures) => {
  const claim = reactive({ chargedInfoList: [] as OffsetRow[] })
  const offset = { relBillType, companyId: 'c', teamId: 't', onChange: () => undefined }
  await stage({
    setup() {
      useForm({ record: claim })
      return () => rowList(claim, 'chargedInfoList', offsetRow(offset))
    },
  })
  await answer(list, { records: [{ id: 'b', billNo: 'DJ-1' }], total: 1, size: 10, current: 1, pages: 1 })
  await answer(read, figures)
  await tap('新增')
  await screen.getByLabelText(label).click()
  await screen.getByText('DJ-1').click()
  await tap('确定')
  await expect.element(screen.getByLabelText(label)).toHaveTextContent('DJ-1')
  await screen.getByLabelText('本次冲账金额').fill('600')
  await tap('保存')
  // 5000 less 1800 already settled less 600 now leaves 2600.
  await expect.poll(() => claim.chargedInfoList[0]?.unChargedAmount).toBe('2600.00')
})
