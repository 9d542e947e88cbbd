import { defineComponent, h } from 'vue'
import { patiently } from '@/utils/patiently'
import type { Action, PlainDefinition } from './plainForm'
import SaveBar from './SaveBar.vue'
import { useHead } from './useHead'
import { useLife } from './useLife'
import { formProps } from './useOpening'

/** A prepared record above the buttons that its page names. */
export default defineComponent({
  props: formProps<PlainDefinition>(),
  setup({ kind, definition, opened }) {
    const { state, held, isBusy, isUploading, draw, isRight, run } = useLife(definition, opened)
    const completeHead = useHead(kind, opened.bill)

    async function checked(action: Action) {
      await patiently(completeHead())
      if (await isRight()) await action.run()
    }

    const button = (action: Action) => ({
      text: action.text,
      plain: action.plain,
      disabled: held.value || (isBusy.value && !action.plain),
      onTap: action.plain ? action.run : () => run(() => checked(action)),
    })

    return () => {
      const buttons = definition
        .actions(opened.bill, state, opened.at)
        .flatMap(action => (action ? button(action) : []))
      return h('div', { class: 'form' }, [
        ...draw(),
        buttons.length ? h(SaveBar, { buttons, isUploading: isUploading.value }) : h('div'),
      ])
    }
  },
})
