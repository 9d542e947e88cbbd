import { specimen } from '../specimen'
import { companiesPopup } from '@/qx-components/pickers'

export default specimen('pick: companiesPopup', '1096842932000000012', f =>
  f.pick('value', '签约公司', companiesPopup, { required: true }),
)
