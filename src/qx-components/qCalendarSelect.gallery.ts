/*
 * Shows the calendar in three states: empty, filled with one day, and locked.
 */
import { states } from '../../gallery/states'
import QCalendarSelect from './qCalendarSelect.vue'

export default states('qCalendarSelect', QCalendarSelect, ['value', 'confirm'], {
  空: { calendarMode: 'single' },
  已填: { calendarMode: 'single', value: '2026-12-26' },
  锁定: { value: '2026-12-26', disabled: true },
})
