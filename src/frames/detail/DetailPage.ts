/*
 * Draws the bill that a task is about, with a bar for deciding on it while the task allows that.
 * Bill and history both hang on `task.ready`: the node it answers gives the bill's id, and the
 * process id is read from the task's row only after that.
 */
import { defineComponent, h, type PropType } from 'vue'
import { TOLD, type Verdict } from '@/fields/verdict'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import type { BillKind } from '../bill'
import { useTask } from '../tasks'
import type { DetailOptions } from './billDetail'
import DecisionBar from './DecisionBar.vue'
import { useHistory } from './useHistory'
import { useShownBill } from './useShownBill'

export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    definition: { type: Object as PropType<DetailOptions>, required: true },
  },
  setup({ kind, definition }) {
    const task = useTask()
    const opened = task.ready.then(node => ({ id: node.dataId, at: task.at }))
    const history = useHistory(() => opened.then(() => task.row.processInstanceId))
    const bill = useShownBill(kind, definition, opened, history)

    // Without a check the answer is undefined, which passes. A failure, such as rows that can't be
    // read, is told here and becomes TOLD, so `agree` gets an objection instead of a rejection.
    async function check(): Promise<Verdict> {
      if (!definition.check) return
      try {
        return await patiently(bill.once(definition.check))
      } catch (error) {
        tellRefusal(error)
        return TOLD
      }
    }

    return () =>
      h('div', { class: 'detail' }, [
        bill.draw(),
        task.canDecide &&
          h(DecisionBar, {
            canReturn: task.canReturn,
            onApprove: () => task.approve({ earlierNodes: definition.earlierNodes }),
            onRefuse: task.refuse,
            onAgree: () => task.agree({ check, leaveTo: definition.leaveTo }),
          }),
      ])
  },
})
