import { specimen } from '../specimen'

export default specimen('dicts', '1,2', f => f.dicts('value', '印章类型', 'yzlx_type', { required: true }))
