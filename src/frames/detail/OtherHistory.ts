import { defineComponent, h } from 'vue'
import { getProcessInstanceIds } from '@/api'
import { readSteps } from '../tasks'
import FlowHistory from './FlowHistory.vue'
import { tracked } from './late'
import { useHistory } from './useHistory'

async function processOf(billId: string) {
  // The engine refuses a bill that never had a process.
  const { success, result } = await getProcessInstanceIds<{ processInstId?: string } | null>({ businessKey: billId })
  return success ? result?.processInstId : undefined
}

/** Shows when it has steps, or when they could not be read. */
export default defineComponent({
  props: { billId: { type: String, required: true }, name: { type: String, required: true } },
  setup(props) {
    const history = useHistory(() => processOf(props.billId), readSteps)
    return () => {
      const { value, missing } = tracked(history().entries)
      const isShown = value.length > 0 || missing.some(one => one.failure)
      return isShown && h(FlowHistory, { name: props.name, ...history() })
    }
  },
})
