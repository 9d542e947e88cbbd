import { computed, inject, onBeforeUnmount, onMounted, provide, ref, shallowReactive, type InjectionKey } from 'vue'
import type { EntryTest } from './entries'
import type { UploadState } from '@/qx-components/upload/useUploads'
import { covers, inside, pathsIn, type Paths } from './paths'
import type { Objection, Verdict } from './verdict'

/** A field while it is drawn. */
interface DrawnField {
  element: () => Element | null
  /** What is wrong with its value. From now on the field says so itself. */
  check: () => Verdict
  /** When its entry is meant, it says nothing until it is checked again. */
  clearMessage: (isMeant: EntryTest) => void
  /** Whether its files are all there. */
  uploads?: () => UploadState
}

interface OwnField extends Pick<DrawnField, 'element' | 'uploads'> {
  problem: () => Verdict
  /** The entry that it stands for, where it is one. */
  holds?: () => Parameters<EntryTest>
}

/** What a node says of a record's entries. */
export interface Rules {
  /** The entries that can be filled in here; all of them when undefined. A list's name opens it whole. */
  editable?: () => Paths | undefined
  /** The entries that must hold something here, whether they are open or not. */
  required?: () => Paths | undefined
}

export interface FormOptions extends Rules {
  /** Where the paths begin. */
  record?: object
  /** The user has typed or chosen something, or changed its files or rows. */
  onEntered?: () => void
}

export interface Form {
  fields: Set<DrawnField>
  /** Whether an entry is open. For a list: whole, so that rows may come and go. */
  mayEdit: (record: object, name: string) => boolean
  /** Whether a list is open, or at least one field of its rows. */
  mayEditRows: (record: object, list: string) => boolean
  isRequired: (record: object, name: string) => boolean
  /** Some entries are open and others not: those stand out. */
  opensSome: () => boolean
  /** For an editor that works on a row's copy: `useForm({ record: copy, ...rules })`. */
  rulesOfRows: (record: object, list: string) => Rules
  /** Tells the form what no field or row list does: the user has entered something. */
  entered: () => void
  /** The form is busy until the work has ended. */
  hold: <T>(work: Promise<T>) => Promise<T>
  /** What becomes of its files. */
  uploads: () => UploadState
}

const formKey: InjectionKey<Form> = Symbol('form')

function createForm({ record: root, editable, required, onEntered = () => {} }: FormOptions) {
  const pathOf = pathsIn(root)
  const open = computed(() => editable?.())
  const asked = computed(() => required?.() ?? [])
  const held = ref(0)

  const mayEdit = (record: object, name: string) => !open.value || covers(open.value, pathOf(record, name))
  const openInRows = (record: object, list: string) =>
    mayEdit(record, list) ? undefined : inside(open.value!, pathOf(record, list))

  const form: Form = {
    fields: shallowReactive(new Set()),
    mayEdit,
    mayEditRows: (record, list) => openInRows(record, list)?.length !== 0,
    isRequired: (record, name) => asked.value.some(path => path === pathOf(record, name)),
    opensSome: () => !!open.value,
    rulesOfRows: (record, list) => ({
      editable: () => openInRows(record, list),
      required: () => inside(asked.value, pathOf(record, list)),
    }),
    entered: onEntered,
    hold(work) {
      held.value++
      return work.finally(() => held.value--)
    },
    uploads() {
      const states = [...form.fields].map(field => field.uploads?.())
      return states.find(state => state === 'failed') ?? states.find(Boolean)
    },
  }
  return { form, held }
}

/** A field puts its text into form when it is left. A tap on a button leaves it on some phones only. */
export function leaveField() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

const isAbove = (one: DrawnField, other: DrawnField) =>
  one.element()!.compareDocumentPosition(other.element()!) & Node.DOCUMENT_POSITION_FOLLOWING

/** Gathers the fields that are drawn below the calling component. */
export function useForm(options: FormOptions = {}) {
  const { form, held } = createForm(options)
  provide(formKey, form)

  return {
    /** Checks the drawn fields. The wrong ones show their messages; the first comes into view, and its is answered. */
    checkFields(): Objection | undefined {
      leaveField()
      const verdicts = new Map<DrawnField, Verdict>([...form.fields].map(field => [field, field.check()]))
      const wrong = [...form.fields].filter(field => verdicts.get(field))
      const [first] = wrong.sort((one, other) => (isAbove(one, other) ? -1 : 1))
      first?.element()!.scrollIntoView({ block: 'center', behavior: 'smooth' })
      return (first && verdicts.get(first)) || undefined
    },
    /** What is saved now would lack files, or what a choice brings. */
    isBusy: computed(() => held.value > 0 || !!form.uploads()),
    hold: form.hold,
    uploads: form.uploads,
  }
}

const noFrame = createForm({}).form

/** The form around a field, for components that are no fields themselves, too. */
export const useFormAround = () => inject(formKey, noFrame)

/** Has the calling component checked with the form's fields. Answers whether it shall say what is wrong with it. */
export function useDrawnField({ problem, holds, ...rest }: OwnField) {
  const form = useFormAround()
  const isChecked = ref(false)
  const field: DrawnField = {
    ...rest,
    check() {
      isChecked.value = true
      return problem()
    },
    clearMessage(isMeant) {
      if (holds && isMeant(...holds())) isChecked.value = false
    },
  }
  onMounted(() => form.fields.add(field))
  onBeforeUnmount(() => form.fields.delete(field))
  return isChecked
}
