import { defineComponent, h, type Component } from 'vue'
import type { BillKind } from '../bill'
import { definedPage } from '../definedPage'
import ApplicantForm from './ApplicantForm'
import type { Check, PageDefinition } from './definition'
import { pageProps, useAtWithoutTask, useOpening } from './useOpening'

export interface FormDefinition<
  M extends object = object,
  State extends object = object,
  Prepared = unknown,
> extends PageDefinition<M, State, Prepared> {
  /** "保存" checks the bill as "保存并提交" does. */
  checksDraft?: boolean
  /** Between the save and the start. After an objection the bill stays a draft, and the page is left. */
  afterSave?: Check<M, State>
  buttons?: { draft?: string; submit?: string }
}

const FormPage = defineComponent({
  props: pageProps<FormDefinition>(),
  setup(props) {
    const at = useAtWithoutTask()
    return useOpening(props, { id: at.query.id, at }, opened => h(ApplicantForm, { ...props, opened }))
  },
})

/**
 * The page on which somebody applies for something: a new bill, or with `id` in its address a draft. "保存" keeps the
 * bill as it stands; "保存并提交" checks it, saves it and starts its process.
 */
export function billForm<M extends object, State extends object = object, Prepared = void>(
  kind: BillKind<M>,
  definition: FormDefinition<M, State, Prepared>,
): Component {
  return definedPage(FormPage, kind, definition)
}
