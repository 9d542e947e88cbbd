import { selectionPage } from '@/qx-components/picker/selectionPage'
import { teams } from '@/qx-components/pickers'

export default selectionPage(teams)
