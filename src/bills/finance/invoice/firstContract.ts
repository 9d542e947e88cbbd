import { reactive } from 'vue'
import { assign } from '@/fields'
import { whyNot } from '@/frames/detail/late'
import { patiently } from '@/utils/patiently'
import type { InvoiceApplication } from './invoice'
import { readBuyers, readRates } from './lookUps'

export const noBuyer = { buyerUnit: '', taxpayerIdNo: '', companyAddress: '', bankName: '', bankAccountNo: '' }

export type FirstContract = Awaited<ReturnType<typeof openFirstContract>>

/** The contract of an application's first row says who can be its buyer, and which tax rates there are. */
export async function openFirstContract(bill: InvoiceApplication) {
  const current = () => bill.invoiceExpensesDetails[0]?.projectContract
  let followed = current()
  const ratesNow = () => JSON.stringify(bill.invoiceTaxRateDetails)
  /** The rates that wait for newer ones. Once something has been typed into them, they are the user's. */
  let outdated: string | undefined = ratesNow()

  /** Reads what is missing, and answers what writes it: what has come, and why the rest hasn't. */
  async function read(id: string) {
    const [buyers, rates] = await Promise.allSettled([readBuyers(id), ratesNow() === outdated && readRates(bill, id)])
    return () => {
      if (buyers.status === 'fulfilled') contract.buyers = buyers.value
      if (rates.status === 'fulfilled' && rates.value) {
        bill.invoiceTaxRateDetails = rates.value
        outdated = undefined
      }
      const missed = [buyers, rates].find(one => one.status === 'rejected')
      if (missed) fail(missed.reason)
    }
  }

  function fail(error: unknown) {
    contract.failure = whyNot(error)
  }

  const contract = reactive({
    /** The dictionary to choose the buyer from. */
    buyers: '',
    failure: '',
    hasChanged: () => current() !== followed,
    /** Why the buyer can't be chosen yet. */
    lacksBuyers: () => (current() && !contract.buyers ? contract.failure || '正在读取合同的业主单位' : ''),

    /** Reads what is missing. Whoever gives up waiting can ask for it again. */
    async retry() {
      contract.failure = ''
      if (followed) await patiently(read(followed)).then(write => write(), fail)
    },

    /** After the rows have changed. Nothing of another contract stays, whether the new one can be read or not. */
    follow(): Promise<void> {
      if (!current() || contract.hasChanged()) {
        followed = current()
        contract.buyers = ''
        assign(bill, { ...noBuyer, invoiceTaxRateDetails: [] })
      }
      outdated = ratesNow()
      return contract.retry()
    },
  })
  if (followed) (await read(followed))()
  return contract
}
