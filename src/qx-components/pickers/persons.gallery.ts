/*
 * Exports a specimen of a required `personsPopup` field for several persons, given two ids.
 */
import { specimen } from '../../../gallery/specimen'
import { personsPopup } from './persons'

export default specimen('pick: personsPopup', '1661728285000000302,1661728285000000237', f =>
  f.pick('value', '参与人员', personsPopup, { required: true, multi: true }),
)
