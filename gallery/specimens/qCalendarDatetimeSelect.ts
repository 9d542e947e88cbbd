import { states } from '../states'
import QCalendarDatetimeSelect from '@/qx-components/calendar/qCalendarDatetimeSelect.vue'

export default states('qCalendarDatetimeSelect', QCalendarDatetimeSelect, ['value', 'confirm'], {
  空: { value: [] },
  已填: { value: ['2026-12-01', '2026-12-31'] },
  锁定: { value: ['2026-12-01', '2026-12-31'], disabled: true },
})
