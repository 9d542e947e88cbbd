/*
 * Turns the `customers` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { customers } from '@/qx-components/pickers'

export default selectionPage(customers)
