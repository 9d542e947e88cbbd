/*
 * Shows the dropdown field, which is handed an API function and `categoryName` for its texts.
 */
import { erpPurchaseCannibalizeApi } from '@/api'
import { specimen } from '../specimen'

const { queryProvisionBroadList } = erpPurchaseCannibalizeApi

export default specimen('dropdown', '1000000000000020100', f =>
  f.dropdown('value', '物料类别', queryProvisionBroadList, { required: true, text: 'categoryName' }),
)
