/*
 * Shows the money field with a hint and an amount that has decimals.
 */
import { specimen } from '../specimen'

export default specimen('money', '12800.5', f =>
  f.money('value', '借款金额(元)', { required: true, hint: '可借款金额：20000.00 元，冻结金额：0.00 元' }),
)
