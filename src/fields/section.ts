import { h, type Component, type VNode, type VNodeChild } from 'vue'
import './fields.css'

/** What conditions leave of a list: `is(bill.isFree, 1) && f.pick(…)`. */
export type Maybe<T> = T | false | null | undefined | '' | 0

/** A part of a form, without a heading when its title is ''. Nothing is drawn when none of its fields is. */
export function section(title: string, fields: Maybe<VNode>[], hint?: string): VNode | undefined {
  const drawn = fields.filter(Boolean) as VNodeChild[]
  if (!drawn.length) return
  return h('section', { key: title || undefined, class: 'section', 'aria-label': title || undefined }, [
    title ? h('h2', { class: 'section__title' }, title) : null,
    hint ? h('p', { class: 'section__hint' }, hint) : null,
    h('div', { class: 'section__fields' }, drawn),
  ])
}

/* eslint-disable @typescript-eslint/no-explicit-any -- only inferred from */
type PropsOf<C> = C extends new (...args: any) => { $props: infer P }
  ? P
  : C extends (props: infer P, ...rest: any) => any
    ? P
    : never
/* eslint-enable */

/** Any component among the fields, with its properties checked. */
export function own<C extends Component>(
  component: C,
  ...[props]: object extends PropsOf<C> ? [props?: PropsOf<C>] : [props: PropsOf<C>]
) {
  return h(component, props as object)
}
