/*
 * Loads the bill named by the `id` in the page's query and draws the form once `bill` has a value.
 * Until then `Missing` holds the place, shows the failure and offers to load the same id again.
 */
import { defineComponent, h, type PropType } from 'vue'
import { usePage } from '@/platform'
import type { BillKind } from '../bill'
import Missing from '../detail/Missing.vue'
import ApplicantForm from './ApplicantForm'
import type { AnyDefinition } from './definition'
import { useRestoring } from './useUnsaved'
import { useWholeBill } from './useWholeBill'
import './form.css'

export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    definition: { type: Object as PropType<AnyDefinition>, required: true },
  },
  setup({ kind, definition }) {
    const { id } = usePage().query
    const { bill, failure, load } = useWholeBill(kind, useRestoring())
    void load(id)

    return () =>
      bill.value
        ? h(ApplicantForm, { kind, definition, bill: bill.value })
        : h(Missing, { class: 'form__missing', failure: failure.value, onRetry: () => load(id) })
  },
})
