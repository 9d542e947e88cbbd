/*
 * Shows a required category field in which parents cannot be chosen.
 */
import { specimen } from '../../gallery/specimen'

export default specimen('category', '', f => f.category('value', '业务分类', { required: true, selectParent: false }))
