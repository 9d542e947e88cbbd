import { selectionPage } from '@/qx-components/picker/selectionPage'
import { contracts } from '@/qx-components/pickers'

export default selectionPage(contracts)
