/*
 * Turns the `persons` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { persons } from '@/qx-components/pickers'

export default selectionPage(persons)
