import { defineComponent, h, reactive, type Component } from 'vue'
import { section } from '@/fields'
import { scene } from './specimen'

/**
 * A control that has no field kind of its own, in the given states. `bound` names its value's property, and the event
 * that brings a new value where that isn't `update:` and the same name.
 */
export const states = (
  name: string,
  control: Component,
  bound: [property: string, event?: string],
  all: Record<string, object>,
) =>
  scene(
    name,
    defineComponent(() => {
      const [property, event = `update:${property}`] = bound
      const listener = `on${event[0]!.toUpperCase()}${event.slice(1)}`
      const drawn = Object.entries(all).map(
        ([state, props]) => [state, reactive<Record<string, unknown>>({ ...props })] as const,
      )
      return () =>
        drawn.map(([state, props]) =>
          section(state, [
            h('div', { class: 'specimen__control' }, [
              h(control, { ...props, [listener]: (value: unknown) => (props[property] = value) }),
            ]),
          ]),
        )
    }),
  )
