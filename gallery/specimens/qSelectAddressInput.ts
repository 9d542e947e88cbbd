/*
 * Shows the region field, whose one string joins three codes by commas.
 */
import { specimen } from '../specimen'

export default specimen('region', '34,3401,340123', f => f.region('value', '项目地址', { required: true }))
