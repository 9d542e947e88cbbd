import { erpFinanceProjectProgressPaymentApplicationBillApi as api, erpPurchaseSupplierId } from '@/api'
import { need } from '@/api/request'
import type { ArchivedContractRecord, SupplierRecord } from '@/qx-components/pickers'
import type { Paid } from './figures'
import type { ProgressPayment } from './progressPayment'

type Contract = Partial<ArchivedContractRecord>

export async function readProjectPaid(projectId?: string | null) {
  const found = projectId ? need(await api.queryBillByProject({ projectId })) : undefined
  return { onProject: found?.projectTotalAmount, projectBase: found?.constructAmount }
}

const readContractPaid = async (contractId?: string | null) =>
  contractId ? need(await api.queryBillByContract({ contractId })) : undefined

/** What a stored bill's figures will be worked out from, once something changes. */
export async function readPaid({ projectId, constructInfo }: ProgressPayment): Promise<Paid> {
  const [ofProject, onContract] = await Promise.all([
    readProjectPaid(projectId),
    readContractPaid(constructInfo.paymentContractId),
  ])
  return { ...ofProject, onContract }
}

/** The amount of a contract's last application; the archive's where there is none, or it can't be read. */
export async function readContractAmount({ htbh, bchte }: Contract) {
  const last = await api.queryLastApplyByContractId({ contractNo: htbh }).then(need).catch(console.warn)
  return last ? last.bchte : bchte
}

/** Only what has been paid must be known: the invoiced total can be typed. */
export async function readPayContract(contract: Contract) {
  const [paid, invoiced, amount] = await Promise.all([
    readContractPaid(contract.id),
    api
      .findInvoiceAmountCount({ projectContract: contract.id })
      .then(need)
      .then(
        total => total || 0,
        () => '',
      ),
    readContractAmount(contract),
  ])
  return { paid, invoiced, amount }
}

export const readPayee = async (id?: string | null) =>
  id ? need(await erpPurchaseSupplierId<SupplierRecord | null>({ id })) : undefined
