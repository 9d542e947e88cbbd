import { selectionPage } from '@/qx-components/picker/selectionPage'
import { persons } from '@/qx-components/pickers'

export default selectionPage(persons)
