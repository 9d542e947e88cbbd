import { defineComponent, h, ref, shallowRef, type PropType } from 'vue'
import type { BillKind } from '@/frames/bill'
import { useTask } from '@/frames/tasks'
import BillSections from './BillSections'
import DecisionBar from './DecisionBar.vue'
import FlowHistory from './FlowHistory.vue'
import Missing from './Missing.vue'
import type { DetailOptions } from './billDetail'
import { whyNot } from './late'
import { readBill } from './readBill'
import './detail.css'

export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    definition: { type: Object as PropType<DetailOptions<object, object>>, required: true },
  },
  setup({ kind, definition }) {
    const task = useTask()
    const bill = shallowRef<object>()
    const failure = ref('')

    async function loadData() {
      failure.value = ''
      const { dataId } = await task.ready
      try {
        bill.value = await readBill(kind, dataId)
      } catch (error) {
        failure.value = whyNot(error)
      }
    }
    void loadData()

    const history = () =>
      h(FlowHistory, {
        key: 'history',
        'data-tab': '流程',
        processInstanceId: task.row.processInstanceId,
        entries: task.history,
        state: task.historyState,
        onRetry: task.loadHistory,
      })

    return () =>
      h('div', { class: 'detail' }, [
        bill.value
          ? h(BillSections, { bill: bill.value, definition }, history)
          : [
              h('section', { class: 'block' }, h(Missing, { failure: failure.value, onRetry: loadData })),
              failure.value && history(),
            ],
        task.canDecide && h(DecisionBar, { task }),
      ])
  },
})
