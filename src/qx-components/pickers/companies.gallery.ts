/*
 * Exports a specimen of a required `companiesPopup` field, given a single id.
 */
import { specimen } from '../../../gallery/specimen'
import { companiesPopup } from './companies'

export default specimen('pick: companiesPopup', '1096842932000000012', f =>
  f.pick('value', '签约公司', companiesPopup, { required: true }),
)
