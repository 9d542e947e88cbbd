import { selectionPage } from '@/qx-components/picker/selectionPage'
import { companies } from '@/qx-components/pickers'

export default selectionPage(companies)
