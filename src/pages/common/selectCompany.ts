/*
 * Turns the `companies` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { companies } from '@/qx-components/pickers'

export default selectionPage(companies)
