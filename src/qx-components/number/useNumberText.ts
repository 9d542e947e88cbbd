import { ref, watch } from 'vue'
import { inForm, typedNumber } from './numbers'

interface NumberText {
  value: () => string | number | null | undefined
  digits: () => string | number
  /** Values that the page may set without getting them back in their form. */
  leavesAlone: (value: unknown) => boolean
  /** Reports a text: typed by the user, or put into its form. */
  report: (text: string, isTyped: boolean) => void
}

/** The text of a number field: raw while the user types, in its form otherwise. */
export function useNumberText({ value, digits, leavesAlone, report }: NumberText) {
  const text = ref('')
  const isTyping = ref(false)

  watch(
    value,
    given => {
      const set = String(given ?? '')
      text.value = set
      if (isTyping.value || leavesAlone(given)) return
      text.value = inForm(set, digits())
      if (text.value !== set) report(text.value, false)
    },
    { immediate: true },
  )

  return {
    text,
    focus: () => void (isTyping.value = true),
    type(typed: string) {
      text.value = typedNumber(typed)
      report(text.value, true)
    },
    /** The user has left the field, with this text. */
    leave(left: string) {
      text.value = left
      report(left, true)
      isTyping.value = false
    },
    stay: () => void (isTyping.value = false),
  }
}
