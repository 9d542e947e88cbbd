import { reactive, shallowReactive } from 'vue'
import { goBack } from '@/platform'
import { useStore, type SelectedPerson } from '@/store'

/** A copy of the receivers on which people are ticked. Only `confirm` makes it count. */
export function useTicks() {
  const store = useStore()
  const working = shallowReactive(new Map(store.selectPerson.map(person => [person.empId, person])))

  return {
    working,
    /** The people of a list, ticked where they are receivers. */
    marked: (people: readonly SelectedPerson[]) =>
      people.map(person => reactive({ ...person, isChecker: working.has(person.empId) })),
    tick(person: SelectedPerson) {
      person.isChecker = !person.isChecker
      if (!person.isChecker) working.delete(person.empId)
      else if (!working.has(person.empId)) working.set(person.empId, person)
    },
    confirm() {
      void store.actionsSetSelectPerson([...working.values()])
      goBack()
    },
  }
}
