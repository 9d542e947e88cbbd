import { selectionPage } from '@/qx-components/picker/selectionPage'
import { customers } from '@/qx-components/pickers'

export default selectionPage(customers)
