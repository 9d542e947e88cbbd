import { specimen } from '../../../gallery/specimen'
import { personsPopup } from './persons'

export default specimen('pick: personsPopup', '', f =>
  f.pick('value', '参与人员', personsPopup, { required: true, multi: true }),
)
