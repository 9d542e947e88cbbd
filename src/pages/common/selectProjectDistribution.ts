import { selectionPage } from '@/qx-components/picker/selectionPage'
import { distributionProjects } from '@/qx-components/pickers'

export default selectionPage(distributionProjects)
