import { onScopeDispose } from 'vue'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import { writtenBy } from './entries'
import type { Form } from './form'
import type { ChoiceOptions } from './options'

interface Field {
  record: Record<string, unknown>
  name: string
  options: ChoiceOptions<unknown>
}

/** What becomes of the user's choice: it is asked about, what it brings is read, and then all is written at once. */
export function useChoice(field: Field, form: Form) {
  let newest = 0
  onScopeDispose(() => newest++)

  return function choose(value: unknown, picked: unknown = value, title?: string) {
    // Also the value that is there overtakes another one that is still being read.
    const own = ++newest
    const { record, name } = field
    const { accept, brings, again } = field.options
    const isOther = String(value ?? '') !== String(record[name] ?? '')
    if (!isOther && !again) return

    function write(brought?: unknown) {
      if (own !== newest) return
      record[name] = value
      if (title !== undefined) record[`${name}_dictText`] = title
      const { onPick, clearsMessages } = field.options
      const isWritten = writtenBy(() => onPick?.(picked, brought, isOther))
      const isNamed = (entry: string) => clearsMessages === true || (clearsMessages || []).includes(entry)
      for (const drawn of form.fields) drawn.clearMessage((owner, entry) => isNamed(entry) || isWritten(owner, entry))
    }
    async function askAndRead() {
      if (isOther && accept && !(await accept(picked))) return
      write(brings && (await patiently(brings(picked, isOther))))
    }
    if ((isOther && accept) || brings) void form.hold(askAndRead()).catch(tellRefusal)
    else write()
  }
}
