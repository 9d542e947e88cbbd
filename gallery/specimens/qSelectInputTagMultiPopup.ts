/*
 * Draws the tag popup empty, filled and locked; two choices are one text, '1,2', and changes come
 * through `update:value`.
 */
import { states } from '../states'
import QSelectInputTagMultiPopup from '@/qx-components/dictionary/qSelectInputTagMultiPopup.vue'

export default states('qSelectInputTagMultiPopup', QSelectInputTagMultiPopup, ['value'], {
  空: { value: '', dictName: 'yzlx_type' },
  已填: { value: '1,2', dictName: 'yzlx_type' },
  锁定: { value: '1,2', dictName: 'yzlx_type', disabled: true },
})
