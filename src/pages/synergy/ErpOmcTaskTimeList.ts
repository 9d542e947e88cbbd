import { defineComponent, h, onMounted } from 'vue'
import FlowDays from '@/bills/hours/FlowDays.vue'
import { hoursFlow } from '@/bills/hours/records'
import { billDetail } from '@/frames/detail'
import { storage, systemInfo, usePage } from '@/platform'

const Detail = billDetail(hoursFlow, {
  earlierNodes: false,
  sections: flow => [h(FlowDays, { key: 'days', 'data-tab': '工时信息', flow })],
})

export default defineComponent(() => {
  const { title } = usePage()
  const ownTitle = title.value
  // Other bills put the task's title there.
  onMounted(() => (title.value = ownTitle))
  storage.set('getSystemInfo', systemInfo())
  return () => h(Detail)
})
