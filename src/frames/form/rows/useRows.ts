/*
 * Decides what may be done with one list of a record, and does it on the record's own array. What
 * a row offers follows from the form's rules together with the kind's `can`. Each act runs through
 * `alone`, one at a time; a row to be edited is copied first, and the list is written only once
 * the sheet has been answered. After a change `tell` hands the rows to `onChange` and holds the
 * form until what follows has been written.
 */
import { computed, toRaw } from 'vue'
import { useFormAround, type Rules } from '@/fields'
import { ignoreSecondTap, modal } from '@/platform'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import { passes } from '../../passes'
import { askFields } from './askFields'
import { titleOf, type AnyRowKind, type RowChange } from './rowKind'

export type Act = 'edit' | 'view' | 'copy' | 'remove'
export type Rows = ReturnType<typeof useRows>

type Entries = Record<string, unknown>

/**
 * Goes through JSON so that rows within the row are copied too; entries that are undefined are
 * lost on the way.
 */
const copyOf = (row: object) => JSON.parse(JSON.stringify(toRaw(row))) as Entries

/** The row stays the same object: its card, and whatever the page knows of it, such as a tick, stay with it. */
function overwrite(row: object, entries: object) {
  // Assigning alone would keep an entry that the editor took away.
  for (const name of Object.keys(row)) if (!(name in entries)) delete (row as Entries)[name]
  Object.assign(row, entries)
}

/** What the user may do with one list of a record, and does. */
export function useRows(props: { record: object; name: string; kind: AnyRowKind }) {
  const form = useFormAround()
  const lists = () => props.record as Record<string, object[] | null | undefined>
  const all = computed(() => lists()[props.name] ?? [])
  const isOpen = computed(() => form.mayEdit(props.record, props.name))
  // Wider than `isOpen`: opening a single field such as `legs.fare` lets rows be edited, but not
  // added or removed.
  const hasOpenFields = computed(() => form.mayEditRows(props.record, props.name))
  const rules = computed(() => form.rulesOfRows(props.record, props.name))
  const mayAdd = computed(() => {
    const { can, add, record } = props.kind
    return isOpen.value && (can?.add ?? true) && !!(add ?? record)
  })

  function actsOn(row: object, { can, fields, inPlace }: AnyRowKind): Act[] {
    const may = (act: Act, usual: boolean) => {
      const right = can?.[act] ?? usual
      return typeof right === 'function' ? right(row) : right
    }
    const hasEditor = fields && !inPlace
    const edits = hasEditor && hasOpenFields.value && may('edit', true)
    // The order here is the order of the answer. Viewing is offered only where editing isn't.
    const acts = {
      edit: edits,
      view: hasEditor && !edits && may('view', false),
      copy: isOpen.value && may('copy', false),
      remove: isOpen.value && may('remove', true),
    }
    return (Object.keys(acts) as Act[]).filter(act => acts[act])
  }

  // The sheet writes into `row` itself, so callers pass a copy or a fresh row. `before` is the row
  // in the list, and a new row has none. `locked` replaces the form's rules and takes the save
  // button away.
  function editor(row: object, title: string, before?: object, more: { locked?: Rules; onEntered?: () => void } = {}) {
    const { locked, onEntered } = more
    const { onOpen, words } = props.kind
    return askFields(row, {
      title: words?.editor ?? title,
      save: !locked && words?.save,
      close: words?.close,
      rules: locked ?? rules.value,
      // What the page learns while the editor is open holds there, too.
      fields: row => props.kind.fields?.(row) ?? [],
      onOpen,
      onEntered,
      check: row => props.kind.check?.(row, { before, others: all.value.filter(other => other !== before) }),
    })
  }

  function nameOf(row?: object) {
    const { kind } = props
    if (typeof kind.name === 'string') return kind.name
    return row ? titleOf(kind, row, all.value.indexOf(row) + 1) : ''
  }

  async function tell(change: Partial<RowChange<object>>) {
    const following = props.kind.onChange?.(all.value, { saved: [], ...change })
    if (following) await form.hold(patiently(following).then(write => write()))
  }

  async function append(added: object[], how?: { isCopy: boolean }) {
    // Also keeps `slice(-0)` from reporting the whole list as added.
    if (!added.length) return
    // While the record has no list, `all` is a loose empty array, and rows pushed there would be
    // lost.
    lists()[props.name] ??= []
    all.value.push(...added)
    form.entered()
    // Read back from the list: these are the reactive rows that later acts are given, unlike the
    // plain ones in `added`.
    await tell({ saved: all.value.slice(-added.length), ...how })
  }

  const blank = () => (props.kind.record ? new props.kind.record() : {})

  async function add() {
    const { mayAdd, add, inPlace } = props.kind
    if (!passes(mayAdd?.())) return
    // Compared as text, because `add` may change the list in place and answer nothing.
    const before = JSON.stringify(all.value)
    const given = add ? await form.hold(Promise.resolve(add())) : {}
    // Some lists are chosen anew as a whole.
    if (JSON.stringify(all.value) !== before) form.entered()
    if (!given) return
    if (Array.isArray(given)) return append(given as object[])
    // First values go over the defaults: `{ fare: '5.00' }` leaves the new row's other entries as
    // they are.
    const fresh = Object.assign(blank(), given)
    const row = inPlace ? fresh : await editor(fresh, `新增${nameOf()}`)
    if (row) await append([row])
  }

  const acts: Record<Act, (row: object) => Promise<unknown>> = {
    async edit(row) {
      if (!passes(props.kind.mayEdit?.())) return
      let isChanged = false
      const edited = await editor(copyOf(row), `编辑${nameOf(row)}`, row, { onEntered: () => (isChanged = true) })
      // The list may have changed while the sheet was open; a row that has left it is not written.
      if (!edited || !all.value.includes(row)) return
      if (isChanged) form.entered()
      // Must come before `overwrite`, which changes this very object.
      const before = copyOf(row)
      overwrite(row, edited)
      await tell({ saved: [row], before })
    },
    view: row => editor(copyOf(row), nameOf(row), row, { locked: { editable: () => [] } }),
    async copy(row) {
      const content = props.kind.words?.copy ?? '确定复制行吗？'
      if (content && !(await modal({ content }))) return
      // Without a `record` the id becomes undefined, so the original's is never repeated.
      await append([{ ...copyOf(row), id: (blank() as Entries).id }], { isCopy: true })
    },
    async remove(row) {
      const question = props.kind.words?.remove ?? { content: '确定删除吗？' }
      if (question && !(await modal(question))) return
      // Looked up only after the question. A row that is gone gives -1, with which `splice` would
      // take the last one.
      const index = all.value.indexOf(row)
      if (index < 0) return
      all.value.splice(index, 1)
      form.entered()
      await tell({ removed: row })
    },
  }

  let isActing = false
  /** A second tap does nothing until the first one is through, nor right behind it: another row may lie there now. */
  async function alone(act: () => Promise<unknown>) {
    if (isActing) return
    isActing = true
    await act()
      .catch(tellRefusal)
      .finally(() => {
        // Reset after a failure as well, or the list would stay dead.
        isActing = false
        ignoreSecondTap()
      })
  }

  return {
    all,
    rules,
    mayAdd,
    actsOn,
    add: () => alone(add),
    act: (act: Act, row: object) => alone(() => acts[act](row)),
  }
}
