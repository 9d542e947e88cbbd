import { selectionPage } from '@/qx-components/picker/selectionPage'
import { projects } from '@/qx-components/pickers'

export default selectionPage(projects)
