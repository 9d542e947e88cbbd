import { selectionPage } from '@/qx-components/picker/selectionPage'
import { depositBills } from '@/qx-components/pickers'

export default selectionPage(depositBills)
