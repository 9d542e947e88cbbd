/*
 * Shows the range field, which takes two names, 'value' and 'end'.
 */
import { specimen } from '../specimen'

export default specimen('range', '2026-12-26', f => f.range('value', 'end', '服务期限', { required: true }))
