/*
 * Draws a record's fields and below them a bar of buttons taken from the definition. A plain
 * action is run directly by its tap, while the others pass through `run` and then `checked`: leave
 * to repeat, completion of the head and validation, in that order, before the action itself runs.
 */
import { defineComponent, h } from 'vue'
import { patiently } from '@/utils/patiently'
import type { Action, PlainDefinition } from './plainForm'
import SaveBar from './SaveBar.vue'
import { useHead } from './useHead'
import { useLife } from './useLife'
import { useOnce } from './useOnce'
import { formProps } from './useOpening'

/** A prepared record above the buttons that its page names. */
export default defineComponent({
  props: formProps<PlainDefinition>(),
  setup({ kind, definition, opened }) {
    const { state, held, isBusy, draw, isRight, run } = useLife(definition, opened)
    const completeHead = useHead(kind, opened.bill)
    const { isLost, mayRepeat, once } = useOnce()

    async function checked(action: Action) {
      if (!(await mayRepeat())) return
      await patiently(completeHead())
      // What has an id is changed, as often as may be.
      if (await isRight()) await (opened.bill.id ? action.run() : once(action.run))
    }

    // While a run is under way a plain button can still be tapped; `held` disables both kinds.
    const button = (action: Action) => ({
      text: action.text,
      plain: action.plain,
      disabled: held.value || (isBusy.value && !action.plain),
      onTap: action.plain ? action.run : () => run(() => checked(action)),
    })

    return () => {
      // Asked for at each drawing, so buttons can come and go with the bill; falsy entries drop
      // out.
      const buttons = definition
        .actions(opened.bill, state, opened.at)
        .flatMap(action => (action ? button(action) : []))
      return h('div', { class: 'form' }, [
        ...draw(),
        buttons.length ? h(SaveBar, { buttons, isLost: isLost.value }) : h('div'),
      ])
    }
  },
})
