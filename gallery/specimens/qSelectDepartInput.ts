/*
 * Shows the department field; its id is text, being too long for an exact number.
 */
import { specimen } from '../specimen'

export default specimen('department', '1000000000000000105', f => f.department('value', '执行部门', { required: true }))
