/*
 * Shows the required radio field with '1' as its value.
 */
import { specimen } from '../specimen'

export default specimen('radio', '1', f => f.radio('value', '是否关联项目', 'YES_OR_NO', { required: true }))
