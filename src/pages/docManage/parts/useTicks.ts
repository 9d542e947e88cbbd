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
    /** Everybody, or nobody when all of them are ticked already. */
    tickAll(people: readonly SelectedPerson[]) {
      const others = people.filter(({ empId }) => !working.has(empId))
      for (const person of others) working.set(person.empId, person)
      if (!others.length) for (const { empId } of people) working.delete(empId)
    },
    confirm() {
      void store.actionsSetSelectPerson([...working.values()])
      goBack()
    },
  }
}
