/*
 * Shows the `pick` field on `teams`, with `tdlx: 3` as its query.
 */
import { specimen } from '../specimen'
import { teams } from '@/qx-components/pickers'

export default specimen('pick: teams', '1000000000000010001', f =>
  f.pick('value', '借款所属团队', teams, { required: true, query: { tdlx: 3 } }),
)
