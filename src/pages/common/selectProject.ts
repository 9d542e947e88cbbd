/*
 * Turns the `projects` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { projects } from '@/qx-components/pickers'

export default selectionPage(projects)
