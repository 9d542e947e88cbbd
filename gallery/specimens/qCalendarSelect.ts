import { states } from '../states'
import QCalendarSelect from '@/qx-components/calendar/qCalendarSelect.vue'

export default states('qCalendarSelect', QCalendarSelect, ['value', 'confirm'], {
  空: { calendarMode: 'single' },
  已填: { calendarMode: 'single', value: '2026-12-26' },
  锁定: { value: '2026-12-26', disabled: true },
})
