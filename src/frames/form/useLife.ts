import { nextTick, proxyRefs, watch } from 'vue'
import { leaveField, useForm, type Rules } from '@/fields'
import { asksToLeave, onBackPress, useUnsaved } from '@/platform'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import { passes } from '../passes'
import { useLock } from '../tasks'
import type { AnyDefinition } from './definition'
import { useLookUps } from './lookUp'
import type { Opened } from './useOpening'

/** What forms, node pages and plain forms share: their state, their sections, their checks, and one step at a time. */
export function useLife(definition: AnyDefinition, { bill, at, prepared }: Opened, rules?: Rules) {
  const { checkFields, isBusy, uploads } = useForm({ record: bill, onEntered: useUnsaved().entered, ...rules })
  // A file counts as entered once it is stored. Until then it would be lost as well.
  onBackPress(() => !!uploads() && asksToLeave())
  const state = proxyRefs(definition.setup?.(bill, at, prepared) ?? {})
  const lookedUp = useLookUps()
  const { held, alone } = useLock()

  /** The field that was being typed into may still have something to write, or to read. */
  async function settle() {
    leaveField()
    if (isBusy.value) await patiently(new Promise(resolve => watch(isBusy, resolve, { once: true })))
  }

  return {
    state,
    held,
    isBusy,
    draw: () => definition.sections(bill, state, at),
    /** What is wrong has been shown when it answers no. */
    async isRight(): Promise<boolean> {
      await patiently(lookedUp())
      if (!passes(await patiently(definition.checkFirst?.(bill, state, at)))) return false
      // Fields that hang on an answer must be drawn before they can object.
      await nextTick()
      const wrong = checkFields()
      if (wrong) return !!definition.saysFirstWrong && passes(wrong)
      return passes(await patiently(definition.check?.(bill, state, at)))
    },
    /** What a button does. Whatever becomes of it, the user is told and the buttons are freed. */
    run: (step: () => unknown) => alone(() => settle().then(step).catch(tellRefusal)),
  }
}
