/*
 * Turns the `progressTemplates` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { progressTemplates } from '@/qx-components/pickers'

export default selectionPage(progressTemplates)
