import { states } from '../states'
import CommonSearch from '@/qx-components/list/CommonSearch.vue'

export default states('CommonSearch', CommonSearch, ['value'], {
  空: { value: '' },
  已填: { value: '滨湖新区', clearabled: true },
  筛选: { value: '', isScreen: true, screenShow: true },
})
