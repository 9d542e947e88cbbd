import { reactive } from 'vue'
import { assign } from '@/fields'
import { whyNot } from '@/frames/detail/late'
import type { InvoiceApplication, InvoiceTaxRateRow } from './invoice'
import { readBuyers, readRates } from './lookUps'

export const noBuyer = { buyerUnit: '', taxpayerIdNo: '', companyAddress: '', bankName: '', bankAccountNo: '' }

export type FirstContract = Awaited<ReturnType<typeof openFirstContract>>

/** The contract of an application's first row says who can be its buyer, and which tax rates there are. */
export async function openFirstContract(bill: InvoiceApplication) {
  const current = () => bill.invoiceExpensesDetails[0]?.projectContract
  let followed = current()
  let newest = 0
  let hasRates = false

  function takeRates(rates: InvoiceTaxRateRow[]) {
    bill.invoiceTaxRateDetails = rates
    hasRates = true
  }

  const contract = reactive({
    /** The dictionary to choose the buyer from. */
    buyers: '',
    failure: '',
    hasChanged: () => current() !== followed,
    /** Why the buyer can't be chosen yet. */
    lacksBuyers: () => (current() && !contract.buyers ? contract.failure || '正在读取合同的业主单位' : ''),

    /** Reads what is missing. Rates that have come are not read once more: something may have been typed into them. */
    async retry() {
      const own = ++newest
      contract.failure = ''
      if (!followed) return
      await Promise.all([
        readBuyers(followed).then(buyers => own === newest && (contract.buyers = buyers)),
        hasRates || readRates(bill, followed).then(rates => own === newest && takeRates(rates)),
      ]).catch((error: unknown) => own === newest && (contract.failure = whyNot(error)))
    },

    /** After the rows have changed. Nothing of another contract stays, whether the new one can be read or not. */
    follow(): Promise<void> {
      if (!current() || contract.hasChanged()) {
        followed = current()
        contract.buyers = ''
        assign(bill, { ...noBuyer, invoiceTaxRateDetails: [] })
      }
      hasRates = false
      return contract.retry()
    },
  })
  await contract.retry()
  return contract
}
