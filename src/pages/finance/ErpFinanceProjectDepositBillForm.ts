/*
 * Builds the project deposit form, whose sections need nothing but the bill.
 */
import { deposit } from '@/bills/finance/deposit/deposit'
import { depositSections } from '@/bills/finance/deposit/depositSections'
import { billForm } from '@/frames/form'

export default billForm(deposit, { sections: bill => depositSections(bill) })
