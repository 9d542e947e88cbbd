/*
 * Turns the `seals` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { seals } from '@/qx-components/pickers'

export default selectionPage(seals)
