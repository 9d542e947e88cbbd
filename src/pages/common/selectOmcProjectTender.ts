/*
 * Turns the `tenders` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { tenders } from '@/qx-components/pickers'

export default selectionPage(tenders)
