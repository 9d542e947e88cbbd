/*
 * Shows the category field holding a code, with `selectParent` off.
 */
import { specimen } from '../specimen'

export default specimen('category', 'B0101', f =>
  f.category('value', '业务分类', { required: true, selectParent: false }),
)
