import { toRaw } from 'vue'
import { takeChoice } from '@/fields/choice'
import type { At } from '@/frames/at'
import { addChoice, entriesOf, formerIn, isBroughtBy, marked, sourceOf, whileTaking } from './marks'
import { offered, type Chosen, type Offer } from './offered'
import { openForm, type Field, type Page } from './openForm'

const isEmpty = (value: unknown) => String(value ?? '') === ''

/** Somebody types a text or an amount. */
function type({ record, name, options, control }: Field) {
  const isAmount = /Money|Number/.test(String((control as { __name?: string }).__name))
  const text = isAmount ? '3' : '字'
  record[name] = text
  options.onTyped?.(text)
  options.onLeft?.(text)
}

/**
 * Fills a form in and corrects each choice beside every other one that it can stand with. Answers what broke a law, and
 * how: "关联项目: year" when the former project's year is still there, "关联项目 again" when confirming the project took
 * something away.
 */
export async function correctAll(page: Page, at: At, { fillsAll }: { fillsAll: boolean }) {
  const form = await openForm(page, at)
  const faults = new Map<string, Set<string>>()
  /** The newest choice of each field, and what its entry has held since. */
  const choices = new Map<string, Chosen & { source: number; held?: unknown }>()
  const read = new Map<string, unknown>()
  const together = new Set<string>()
  let open: Field[] = []
  let entries = entriesOf(form.bill)
  let leftovers = new Set<string>()

  const blame = (fault: string, how: string) => faults.set(fault, (faults.get(fault) ?? new Set()).add(how))
  const entryAt = (path: string) => path.replace(/\.\d+/g, '')

  /** Takes in what the form has become. A picker reads the records of its value, whoever has written it. */
  async function look() {
    const fields = await form.draw()
    for (const { id, record, name, options } of fields) {
      if (!options.onRead || read.get(id) === record[name]) continue
      read.set(id, record[name])
      if (!isEmpty(record[name])) options.onRead([marked(sourceOf(record[name]))])
    }
    open = fields.filter(form.isOpen)
    entries = entriesOf(form.bill)
  }

  async function choose({ id, owner, record, name, label, bound, options, tell }: Field, offer: Offer) {
    const path = [entries.paths.get(toRaw(owner)), name].filter(Boolean).join('.')
    const { query, params, dictName } = bound as Record<string, unknown>
    const isNewest = () => choices.get(id) === choice && String(entries.values.get(path)) === String(choice.held)
    const source = addChoice(label, [query, params, dictName], isNewest)
    const choice: Chosen & { source: number; held?: unknown } = { ...offer(source), source }
    choices.set(id, choice)
    await whileTaking(choice, async () => {
      await takeChoice({ record, name, options: { ...options, accept: undefined } }, choice)
      await tell?.()
    })
    await look()
    choice.held = entries.values.get(path)
    blameFormer(label)
  }

  function blameFormer(other: string) {
    const before = leftovers
    leftovers = new Set()
    for (const [path, value] of entries.values) {
      const former = formerIn(value)
      if (!former) continue
      const fault = `${former}: ${entryAt(path)}`
      leftovers.add(fault)
      if (!before.has(fault)) blame(fault, `after another ${other}`)
    }
  }

  async function confirm({ id, record, name, label, options }: Field) {
    const choice = choices.get(id)
    if (!options.again || !choice || String(record[name]) !== String(choice.value)) return
    const before = entries.values
    await whileTaking(choice, () => takeChoice({ record, name, options }, choice))
    await look()
    for (const [path, value] of before) {
      const now = entries.values.get(path)
      if (!isEmpty(value) && now !== value && !isBroughtBy(choice.source, now))
        blame(`${label} again`, `takes ${entryAt(path)}`)
    }
  }

  /** Each field and each list gets one try: what always stays empty, or empties another, mustn't hold this up. */
  async function fill() {
    const tried = new Set<string>()
    for (;;) {
      const empty = open.filter(({ id, record, name }) => isEmpty(record[name]) && !tried.has(id))
      for (const field of empty) if (field.verb === '请输入') type(field)
      const field = empty.find(({ verb, options }) => verb === '请选择' && (fillsAll || options.required))
      if (field) {
        tried.add(field.id)
        const [offer] = offered(field)
        if (offer) await choose(field, offer)
      } else {
        const hasMore = await form.addRow(tried)
        await look()
        if (!hasMore) return
      }
    }
  }

  const choosable = () => open.filter(({ verb }) => verb === '请选择')
  const pairs = () => choosable().flatMap(({ id }, place, all) => all.slice(place).map(other => id + other.id))

  async function correct() {
    for (const pair of pairs()) together.add(pair)
    for (const { id } of choosable()) {
      const field = () => choosable().find(field => field.id === id)
      const first = field()
      if (!first) continue
      await confirm(first)
      const isFirst = (offer: Offer) => String(offer(0).value) === value
      const value = String(first.record[first.name])
      const offers = offered(first)
      // The first one again at last: the next field finds the form as this one did.
      for (const offer of [...offers.filter(offer => !isFirst(offer)), ...offers.filter(isFirst)]) {
        const again = field()
        if (!again) break
        await choose(again, offer)
        await fill()
        if (pairs().some(pair => !together.has(pair))) await correct()
      }
    }
  }

  await look()
  await fill()
  await correct()
  // Once more, now that everything has been chosen by hand.
  await correct()
  return faults
}
