/*
 * Turns the `contracts` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { contracts } from '@/qx-components/pickers'

export default selectionPage(contracts)
