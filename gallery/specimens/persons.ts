import { specimen } from '../specimen'
import { personsPopup } from '@/qx-components/pickers'

export default specimen('pick: personsPopup', '1661728285000000302,1661728285000000237', f =>
  f.pick('value', '参与人员', personsPopup, { required: true, multi: true }),
)
