/*
 * Shows the number field with a fraction inside its bounds, 0 to 100.
 */
import { specimen } from '../specimen'

export default specimen('number', '12.5', f => f.number('value', '税率（%）', { required: true, min: 0, max: 100 }))
