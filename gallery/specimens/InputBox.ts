import { specimen } from '../specimen'

export default specimen('text', '徽商银行滨湖支行', f => f.text('value', '开户银行', { required: true }))
