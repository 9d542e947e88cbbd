/*
 * Turns the `paymentNodes` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { paymentNodes } from '@/qx-components/pickers'

export default selectionPage(paymentNodes)
