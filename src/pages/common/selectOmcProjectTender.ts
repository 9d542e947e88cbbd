import { selectionPage } from '@/qx-components/picker/selectionPage'
import { tenders } from '@/qx-components/pickers'

export default selectionPage(tenders)
