/*
 * Turns the `trainings` picker into a selection page of its own.
 */
import { selectionPage } from '@/qx-components/pickerEngine/selectionPage'
import { trainings } from '@/qx-components/pickers'

export default selectionPage(trainings)
