import { selectionPage } from '@/qx-components/picker/selectionPage'
import { trainings } from '@/qx-components/pickers'

export default selectionPage(trainings)
