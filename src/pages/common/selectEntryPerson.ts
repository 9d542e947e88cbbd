import { selectionPage } from '@/qx-components/picker/selectionPage'
import { newHires } from '@/qx-components/pickers'

export default selectionPage(newHires)
