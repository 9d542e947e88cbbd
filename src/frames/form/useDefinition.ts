import { proxyRefs } from 'vue'
import { useForm, type FormOptions } from '@/fields'
import { toast } from '@/platform'
import type { AnyDefinition } from './definition'

/** A bill's sections with their state, and whether the bill may go on as it stands. */
export function useDefinition(bill: object, definition: AnyDefinition, options?: FormOptions) {
  const { checkFields, isBusy } = useForm(options)
  const state = proxyRefs(definition.setup?.(bill) ?? {})
  return {
    isUploading: isBusy,
    draw: () => definition.sections(bill, state),
    /** What is wrong has been shown when it answers no. */
    async isRight(): Promise<boolean> {
      if (checkFields()) return false
      const objection = await definition.check?.(bill, state)
      if (typeof objection !== 'string') return objection !== false
      void toast(objection)
      return !objection
    },
  }
}
