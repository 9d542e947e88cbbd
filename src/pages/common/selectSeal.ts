import { selectionPage } from '@/qx-components/picker/selectionPage'
import { seals } from '@/qx-components/pickers'

export default selectionPage(seals)
