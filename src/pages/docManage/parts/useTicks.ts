import { shallowReactive } from 'vue'
import { goBack } from '@/platform'
import { useStore, type SelectedPerson } from '@/store'

/** A copy of the receivers on which people are ticked. Only `confirm` makes it count. */
export function useTicks() {
  const store = useStore()
  const working = shallowReactive(new Map(store.selectPerson.map(person => [person.empId, person])))

  return {
    working,
    tick(person: SelectedPerson) {
      if (!working.delete(person.empId)) working.set(person.empId, person)
    },
    confirm() {
      void store.actionsSetSelectPerson([...working.values()])
      goBack()
    },
  }
}
