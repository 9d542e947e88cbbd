/*
 * Looks the code up while rendering, among the items of a dictionary named by a getter, and leaves
 * it to `shown` when that text is asked for.
 */
import { defineComponent } from 'vue'
import { useDictionary } from '@/qx-components/dictionary/useDictionary'
import { filterMultiDictText } from '@/utils/dictionaries'

/** The text of a dictionary's code. */
export default defineComponent({
  props: { value: { type: [String, Number], required: true }, dictName: { type: String, required: true } },
  setup(props) {
    const { items, shown } = useDictionary(() => props.dictName)
    return () => shown(props.value, () => filterMultiDictText(items.value, props.value))
  },
})
