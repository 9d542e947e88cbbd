/*
 * Turns the `distributionProjects` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { distributionProjects } from '@/qx-components/pickers'

export default selectionPage(distributionProjects)
