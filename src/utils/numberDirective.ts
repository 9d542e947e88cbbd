import type { Directive } from 'vue'

interface Bounds {
  max?: number | string
  min?: number | string
  precision?: number
}

const boundsOf = new WeakMap<Element, Bounds>()

const bound = (value: number | string | undefined, unbounded: number) => {
  const number = parseFloat(String(value))
  return Number.isNaN(number) ? unbounded : number
}

/** Keeps the field of the element, or of the component whose root the element is, to a plain number within bounds. */
function keepNumber(el: HTMLElement) {
  const input = el instanceof HTMLInputElement ? el : el.querySelector('input')
  if (!input) return
  input.inputMode ||= 'decimal'

  const read = () => parseFloat(input.value) || 0

  /** The field listens to its own events: that is how the form takes the value too. */
  function handOn(text: string) {
    if (input!.value === text) return
    input!.value = text
    input!.dispatchEvent(new Event('input', { bubbles: true }))
  }

  function clamp() {
    const { max, min } = boundsOf.get(el)!
    const kept = Math.max(Math.min(read(), bound(max, Infinity)), bound(min, -Infinity))
    if (kept !== read()) handOn(String(kept))
  }

  // Phone keyboards tell no keys, only what is about to be typed. What is pasted is not typed.
  input.addEventListener('beforeinput', event => {
    const { inputType, data } = event
    if (inputType !== 'insertText' || !data) return
    if (/[^\d.-]/.test(data) || (data.includes('.') && input.value.includes('.'))) event.preventDefault()
  })
  // A text that the keyboard is still composing must not change under it.
  input.addEventListener('input', event => {
    if (!(event as InputEvent).isComposing) clamp()
  })
  input.addEventListener('blur', () => {
    clamp()
    const { precision } = boundsOf.get(el)!
    if (typeof precision === 'number') handOn(read().toFixed(precision))
  })
}

const directive = (usual: Bounds): Directive<HTMLElement, Bounds | undefined> => ({
  mounted(el, { value }) {
    boundsOf.set(el, value ?? usual)
    keepNumber(el)
  },
  updated: (el, { value }) => void boundsOf.set(el, value ?? usual),
})

/** `v-number="{ max, min, precision }"`: the bounds it is given, none without. */
export const numberDirective = directive({})

/** `v-number-normal`: 0 to 99999999. */
export const numberNormalDirective = directive({ min: 0, max: 99999999 })

declare module 'vue' {
  interface GlobalDirectives {
    vNumber: typeof numberDirective
    vNumberNormal: typeof numberNormalDirective
  }
}
