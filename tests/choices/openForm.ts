import { h, provide, type Component, type VNode } from 'vue'
import { useFormAround, type Form } from '@/fields'
import FieldRow from '@/fields/FieldRow.vue'
import type { At } from '@/frames/at'
import type { BillKind } from '@/frames/bill'
import type { FormDefinition } from '@/frames/form/billForm'
import type { NodeDefinition } from '@/frames/form/nodeEdit'
import type { AnyRowKind } from '@/frames/form/rows/rowKind'
import RowList from '@/frames/form/rows/RowList.vue'
import { useLife } from '@/frames/form/useLife'
import { useWholeBill } from '@/frames/form/useWholeBill'
import { openedPage } from '@/platform/stack/openedPage'
import { pageKey } from '@/platform/stack/usePage'
import { mount } from '../mount'
import { forgetMarks } from './marks'

export type Page = Component & { definition?: object } & (() => VNode)
export type Field = InstanceType<typeof FieldRow>['$props'] & {
  /** The same field when the form is drawn anew. */
  id: string
  /** Tells the list of a row's field that the row was changed. */
  tell?: () => unknown
}
interface List {
  record: Record<string, object[] | undefined>
  name: string
  kind: AnyRowKind
}

/** Lets all run that waits for nothing outside. */
async function idle() {
  for (let turn = 0; turn < 3; turn++)
    await new Promise(resolve => {
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = resolve
      port2.postMessage(null)
    })
}

/** Whatever of a kind stands among a form's sections. */
function* within(drawn: unknown, type: unknown): Generator<VNode> {
  if (Array.isArray(drawn)) for (const one of drawn) yield* within(one, type)
  else if (drawn && (drawn as VNode).type === type) yield drawn as VNode
  else if (drawn) yield* within((drawn as VNode).children, type)
}

/** Runs a page's definition on a new bill as its frame does, and draws nothing. */
export async function openForm(page: Page, at: At) {
  const { kind, definition } = page().props as { kind: BillKind<object>; definition: FormDefinition & NodeDefinition }
  const { bill: opened, load } = useWholeBill({ ...kind, number: undefined })
  await load()
  const bill = opened.value as Record<string, unknown>
  for (const list of Object.keys(kind.lists ?? {})) bill[list] ??= []
  forgetMarks(Object.keys(bill))
  const prepared = await definition.prepare?.(bill, at)

  let life!: ReturnType<typeof useLife>
  let form!: Form
  const named = (paths?: unknown) => (typeof paths === 'function' ? paths(bill, at, life.state) : paths) as string[]
  const rules = definition.editable && { editable: () => named(definition.editable) }
  const Within = { setup: () => ((form = useFormAround()), () => null) }
  const entry = { path: '', meta: {}, window: { navigationBarTitleText: '' } }
  const Life = {
    setup() {
      life = useLife(definition, { bill, at, prepared }, rules || {})
      return () => h(Within)
    },
  }
  mount({ setup: () => (provide(pageKey, openedPage(entry, { route: '', query: {} })), () => h(Life)) })
  await idle()

  const listsIn = (drawn: unknown) => [...within(drawn, RowList)].map(list => list.props as unknown as List)

  /** The fields of a part, and those of the rows in it: their editors count as open. */
  function fieldsIn(drawn: unknown, path = ''): Field[] {
    const fields = [...within(drawn, FieldRow)].map(({ props }) => {
      const field = props as unknown as Field
      return { ...field, id: `${path}${field.label} ${field.name}` }
    })
    const ofRows = listsIn(drawn).flatMap(({ record, name, kind }) =>
      (record[name] ?? []).flatMap((row, place, rows) => {
        const before = { ...row }
        const tell = () => kind.onChange?.(rows, { saved: [row], before })
        return fieldsIn(kind.fields?.(row), `${path}${name} ${place} `).map(field => ({ tell, ...field }))
      }),
    )
    return [...fields, ...ofRows]
  }

  return {
    bill,
    /** The fields that are there once all has settled. */
    draw: () => idle().then(() => fieldsIn(life.draw())),
    isOpen: ({ owner, name, options }: Field) => !options.readonly && !options.locked && form.mayEdit(owner, name),
    /** Adds a row to the first list that has none and may have one, and wasn't `tried` before. */
    async addRow(tried: Set<string>) {
      for (const { record, name, kind } of listsIn(life.draw())) {
        if (record[name]?.length || !form.mayEdit(record, name) || kind.can?.add === false || kind.mayAdd?.()) continue
        if (tried.has(name)) continue
        tried.add(name)
        const given = kind.add ? await kind.add() : kind.record && {}
        if (!given) continue
        const saved = Array.isArray(given) ? given : [Object.assign(kind.record ? new kind.record() : {}, given)]
        record[name] = saved
        for (const row of record[name]) kind.onOpen?.(row)
        await kind.onChange?.(record[name], { saved: record[name] })
        if (saved.length) return true
      }
    },
  }
}
