import { computed, inject, provide, reactive, type InjectionKey } from 'vue'

/** A field while it is drawn. */
export interface DrawnField {
  element: () => Element | null
  /** What is wrong with its value. From now on the field says so itself. */
  check: () => string | undefined
  /** Something is under way that a saved bill would miss, such as an upload. */
  isBusy: () => boolean
}

interface Form {
  fields: Set<DrawnField>
  mayEdit: (name: string) => boolean
}

const formKey: InjectionKey<Form> = Symbol('form')

export interface FormOptions {
  /** The entries that can be filled in here; all of them when undefined. */
  editable?: () => readonly string[] | undefined
}

/** A field puts its text into form when it is left. A tap on a button leaves it on some phones only. */
export function leaveField() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Gathers the fields that are drawn below the calling component. */
export function useForm({ editable }: FormOptions = {}) {
  const fields = reactive(new Set<DrawnField>()) as Set<DrawnField>
  provide(formKey, { fields, mayEdit: name => editable?.()?.includes(name) ?? true })

  const isAbove = (one: DrawnField, other: DrawnField) =>
    one.element()!.compareDocumentPosition(other.element()!) & Node.DOCUMENT_POSITION_FOLLOWING

  return {
    /**
     * Checks the fields that are drawn and can be filled in. The wrong ones show their messages; the first comes
     * into view, and its message is answered.
     */
    checkFields(): string | undefined {
      leaveField()
      const wrong = [...fields].flatMap(field => ({ field, problem: field.check() })).filter(({ problem }) => problem)
      const [first] = wrong.sort((a, b) => (isAbove(a.field, b.field) ? -1 : 1))
      first?.field.element()!.scrollIntoView({ block: 'center', behavior: 'smooth' })
      return first?.problem
    },
    /** Uploads are under way: what is saved now would lack them. */
    isBusy: computed(() => [...fields].some(field => field.isBusy())),
  }
}

const alone: Form = { fields: new Set(), mayEdit: () => true }

/** The form around a field, for components that are no fields themselves, too. */
export const useFormAround = () => inject(formKey, alone)
