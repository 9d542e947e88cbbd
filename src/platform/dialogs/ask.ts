import { ref, type Component } from 'vue'
import type { Asked } from '../stack/openedPage'
import { currentPage } from '../stack/pages'

/* eslint-disable @typescript-eslint/no-explicit-any -- only inferred from */
type PropsOf<C> = C extends new (...args: any) => { $props: infer P }
  ? P
  : C extends (props: infer P, ...rest: any) => any
    ? P
    : never
type AnswerOf<C> =
  PropsOf<C> extends { onDone?: ((value: infer Answer, ...rest: any[]) => any) | undefined } ? Answer : unknown
/* eslint-enable */
type Given<C> = Omit<PropsOf<C>, 'show' | 'onDone' | 'key' | 'ref' | `onVue:${string}` | 'class' | 'style'>

let lastId = 0

/**
 * Shows a component above the current page and answers what it emits as `done`: undefined when the user closes it,
 * or when its page goes away. The component is drawn with `show`, which drives its way in and out.
 */
export function ask<C extends Component>(
  component: C,
  ...[props]: object extends Given<C> ? [props?: Given<C>] : [props: Given<C>]
): Promise<AnswerOf<C> | undefined> {
  const page = currentPage()
  if (!page) return Promise.resolve(undefined)
  return new Promise(resolve => {
    const asked: Asked = {
      id: ++lastId,
      component,
      props: (props ?? {}) as object,
      show: ref(true),
      done(value) {
        if (!asked.show.value) return
        asked.show.value = false
        resolve(value as AnswerOf<C>)
        setTimeout(() => page.asked.splice(page.asked.indexOf(asked), 1), 320)
      },
    }
    page.asked.push(asked)
  })
}
