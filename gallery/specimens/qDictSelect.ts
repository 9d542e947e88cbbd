/*
 * Shows the required dictionary field on `tdnd_type`, with '2025' as its value.
 */
import { specimen } from '../specimen'

export default specimen('dict', '2025', f => f.dict('value', '费用所属年度', 'tdnd_type', { required: true }))
