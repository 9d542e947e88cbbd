import { selectionPage } from '@/qx-components/picker/selectionPage'
import { progressTemplates } from '@/qx-components/pickers'

export default selectionPage(progressTemplates)
