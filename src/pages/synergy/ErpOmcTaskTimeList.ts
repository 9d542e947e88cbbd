/*
 * Shows a flow's working hours in a detail page and keeps its own page title.
 */
import { defineComponent, h, onMounted } from 'vue'
import FlowDays from '@/bills/hours/FlowDays.vue'
import { hoursFlow } from '@/bills/hours/records'
import { readLongestFirst } from '@/bills/hours/useDay'
import { billDetail } from '@/frames/detail'
import { storage, systemInfo, usePage } from '@/platform'

const Detail = billDetail(hoursFlow, {
  earlierNodes: false,
  // Coming later, they would push away what stands below.
  async prepare(flow) {
    // With no detail rows, or no list, firstTasks is left as it was.
    const [first] = flow.flowHoursDetailedList ?? []
    if (first) flow.firstTasks = await readLongestFirst(first.workId)
  },
  sections: flow => [h(FlowDays, { key: 'days', 'data-tab': '工时信息', flow })],
})

export default defineComponent(() => {
  const { title } = usePage()
  // Read before Detail renders. Vue runs a child's mounted hooks before its parent's, so the title
  // is put back after them.
  const ownTitle = title.value
  // Other bills put the task's title there.
  onMounted(() => (title.value = ownTitle))
  storage.set('getSystemInfo', systemInfo())
  return () => h(Detail)
})
