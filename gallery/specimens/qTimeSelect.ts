/*
 * Shows the required date field with a day written as YYYY-MM-DD.
 */
import { specimen } from '../specimen'

export default specimen('date', '2026-12-26', f => f.date('value', '使用日期', { required: true }))
