import { states } from '../states'
import QDictCode from '@/qx-components/dictionary/qDictCode.vue'

export default states('qDictCode', QDictCode, ['value'], {
  一项: { value: '1', dictName: 'YES_OR_NO' },
  多项: { value: '2026,2025', dictName: 'tdnd_type' },
})
