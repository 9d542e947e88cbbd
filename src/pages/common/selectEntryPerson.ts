/*
 * Turns the `newHires` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { newHires } from '@/qx-components/pickers'

export default selectionPage(newHires)
