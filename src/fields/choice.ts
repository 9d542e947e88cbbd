import { onScopeDispose } from 'vue'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import { writtenBy } from './entries'
import type { Form } from './form'
import type { ChoiceOptions } from './options'

/** A day that is stored with its time is still that day, and so is an hour with its seconds. */
const isSame = (value: string, stored: string) =>
  value === stored || (/^\d\d(\d\d-|:)\d\d/.test(value) && stored.startsWith(value))

interface Field<Picked, Brought> {
  record: object
  name: string
  options: ChoiceOptions<Picked, Brought>
}

interface Chosen<Picked> {
  value: unknown
  picked: Picked
  /** The text that stands beside the value. */
  title?: string
}

/**
 * Takes a choice on a record: it is asked about, what it brings is read, and then `write` has all written at once.
 * Answers a promise only where there is something to wait for.
 */
export function takeChoice<Picked, Brought>(
  field: Field<Picked, Brought>,
  { value, picked, title }: Chosen<NoInfer<Picked>>,
  write: (all: () => void, isOther: boolean) => void = all => all(),
): Promise<void> | undefined {
  const { name } = field
  const record = field.record as Record<string, unknown>
  const { accept, brings, again } = field.options
  const isOther = !isSame(String(value ?? ''), String(record[name] ?? ''))
  if (!isOther && !again) return

  const writeWith = (brought?: Brought) =>
    write(() => {
      record[name] = value
      if (title !== undefined) record[`${name}_dictText`] = title
      field.options.onPick?.(picked, brought as Brought, isOther)
    }, isOther)
  async function askAndRead() {
    if (isOther && accept && !(await accept(picked))) return
    writeWith(brings && ((await patiently(brings(picked, isOther) as Promise<unknown>)) as Brought))
  }
  if ((isOther && accept) || brings) return askAndRead()
  writeWith()
}

/** The user's choices on a drawn field: the form waits for each, and an overtaken one is dropped. */
export function useChoice(field: Field<unknown, unknown>, form: Form) {
  let newest = 0
  onScopeDispose(() => newest++)

  return function choose(value: unknown, picked: unknown = value, title?: string) {
    // Also the value that is there overtakes another one that is still being read.
    const own = ++newest
    const taking = takeChoice(field, { value, picked, title }, (write, isOther) => {
      if (own !== newest) return
      if (isOther) form.entered()
      const isWritten = writtenBy(write)
      const { clearsMessages } = field.options
      const isNamed = (entry: string) => clearsMessages === true || (clearsMessages || []).includes(entry)
      for (const drawn of form.fields) drawn.clearMessage((owner, entry) => isNamed(entry) || isWritten(owner, entry))
    })
    if (taking) void form.hold(taking).catch(tellRefusal)
  }
}
