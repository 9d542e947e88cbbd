/*
 * Draws the radio group empty, filled and locked; a new choice comes back through `update:radios`.
 */
import { states } from '../states'
import QRadioGroup from '@/qx-components/dictionary/qRadioGroup.vue'

export default states('qRadioGroup', QRadioGroup, ['radios'], {
  空: { radios: '', dictName: 'YES_OR_NO' },
  已填: { radios: '1', dictName: 'YES_OR_NO' },
  锁定: { radios: '1', dictName: 'YES_OR_NO', disabled: true },
})
