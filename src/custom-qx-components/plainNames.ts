import { h, type Component, type FunctionalComponent } from 'vue'
import { pageControl } from '@/qx-components/pickerEngine/makeTags'
import { persons } from '@/qx-components/pickers'
import QSelectDepartInput from '@/qx-components/tree/qSelectDepartInput.vue'
import './plainNames.css'

/** Nobody fills it in: a text has no role. */
const asText = { role: null, 'aria-readonly': null }

/** A control with all its properties and events, but without box, arrow and placeholder. */
function asPlainText<C extends Component>(control: C): C {
  const plain: FunctionalComponent = (_props, { attrs }) =>
    h(control as Component, {
      ...asText,
      ...attrs,
      class: ['plain-name', attrs.class],
      placeholder: '',
      suffixIcon: '',
    })
  plain.inheritAttrs = false
  return plain as C
}

export const customSelectDepart = asPlainText(QSelectDepartInput)
export const customSelectPerson = asPlainText(pageControl(persons, { several: 'isMulti' }))
