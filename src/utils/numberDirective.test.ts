/*
 * Types into a vant `Field` under each directive and compares the model while typing with the
 * model after the field is left.
 */
import { Field } from 'vant'
import { defineComponent, h, ref, withDirectives, type Directive } from 'vue'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { mount } from '../../tests/mount'
import { numberDirective, numberNormalDirective } from './numberDirective'

/**
 * The model is read, not the input: a corrected text counts only if the directive's own input
 * event has reached the `Field`. The blur comes last because it is what applies `precision`.
 */
async function typeInto(directive: Directive, bounds: object | undefined, keys: string) {
  const model = ref<string | number>('')
  const root = mount(
    defineComponent(() => () => {
      const field = h(Field, { modelValue: model.value, 'onUpdate:modelValue': value => (model.value = value) })
      return withDirectives(field, [[directive, bounds]])
    }),
  )
  const input = root.querySelector('input')!
  await userEvent.type(input, keys)
  const typed = model.value
  input.blur()
  return [typed, model.value]
}

// Letters, "+" and a second dot are stopped before they are typed. A lone "-" passes, as it reads
// as 0; with the 5 it becomes -5 and is raised to 0.
test.each([
  ['12a+3', '123'],
  ['1.2.3', '1.23'],
  ['.5.5', '.55'],
  ['-5', '0'],
  ['123456789', '99999999'],
])('number-normal turns %s into %s', async (keys, value) => {
  expect(await typeInto(numberNormalDirective, undefined, keys)).toEqual([value, value])
})

test.each([
  [{ max: 100, min: 1, precision: 2 }, '150', '100', '100.00'],
  [{ max: 100, min: 1, precision: 2 }, '3.14159', '3.14159', '3.14'],
  [{ max: '100' }, '-3', '-3', '-3'],
  [undefined, '123456789', '123456789', '123456789'],
])('number with the bounds %j turns %s into %s, and into %s once left', async (bounds, keys, typed, left) => {
  expect(await typeInto(numberDirective, bounds, keys)).toEqual([typed, left])
})
