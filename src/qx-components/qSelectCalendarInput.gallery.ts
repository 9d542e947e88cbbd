/*
 * Shows the range input empty, filled and locked, with two dates joined by "~".
 */
import { states } from '../../gallery/states'
import QSelectCalendarInput from './qSelectCalendarInput.vue'

export default states('range', QSelectCalendarInput, ['value'], {
  空: { value: '' },
  已填: { value: '2024-05-01~2026-04-30' },
  锁定: { value: '2024-05-01~2026-04-30', disabled: true },
})
