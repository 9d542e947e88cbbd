/*
 * Turns the `teams` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { teams } from '@/qx-components/pickers'

export default selectionPage(teams)
