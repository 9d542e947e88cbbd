import { selectionPage } from '@/qx-components/picker/selectionPage'
import { paymentNodes } from '@/qx-components/pickers'

export default selectionPage(paymentNodes)
