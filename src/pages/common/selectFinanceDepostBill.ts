/*
 * Turns the `depositBills` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { depositBills } from '@/qx-components/pickers'

export default selectionPage(depositBills)
