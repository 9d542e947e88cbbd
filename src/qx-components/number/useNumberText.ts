import { ref, watch, type EmitFn } from 'vue'
import { inForm, typedNumber } from './numbers'

export type NumberEvents = {
  'update:value': [text: string]
  change: [text: string]
  /** Only for what the user has typed. */
  input: [text: string]
  blur: [event: FocusEvent]
}

interface NumberText {
  value: () => string | number | null | undefined
  digits: () => string | number
  /** A locked field shows its value in its form, and leaves the record as it is. */
  isLocked: () => boolean
  /** Values that the page may set without getting them back in their form. */
  leavesAlone: (value: unknown) => boolean
  emit: EmitFn<NumberEvents>
}

/** The text of a number field: raw while the user types, in its form otherwise. */
export function useNumberText({ value, digits, isLocked, leavesAlone, emit }: NumberText) {
  const text = ref('')
  const isTyping = ref(false)
  let hasTyped = false

  function report(text: string, isTyped: boolean) {
    emit('update:value', text)
    emit('change', text)
    if (isTyped) emit('input', text)
  }

  watch(
    value,
    given => {
      const set = String(given ?? '')
      text.value = set
      if (isTyping.value || leavesAlone(given)) return
      text.value = inForm(set, digits())
      if (text.value !== set && !isLocked()) report(text.value, false)
    },
    { immediate: true },
  )

  return {
    text,
    focus: () => void (isTyping.value = true),
    type(typed: string) {
      hasTyped = true
      text.value = typedNumber(typed)
      report(text.value, true)
    },
    /** The user has left the field. What they have typed is put within its bounds; what they only looked at stays. */
    leave(bounded: (text: string) => string) {
      const left = hasTyped ? bounded(text.value) : inForm(text.value, digits())
      if (hasTyped || left !== text.value) {
        text.value = left
        report(left, hasTyped)
      }
      isTyping.value = hasTyped = false
    },
    stay: () => void (isTyping.value = hasTyped = false),
  }
}
