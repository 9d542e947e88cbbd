import { h, type Component } from 'vue'
import type { AnyList, ListDefinition, Tab } from './definition'
import ListScreen from './ListScreen.vue'

/** A page of cards that are read as the user scrolls, under a search box, tabs and a filter where it has them. */
export function listPage<Row extends object, T extends Tab = Tab, F extends object = object, State = undefined>(
  definition: ListDefinition<Row, T, F, State>,
): Component {
  return () => h(ListScreen, { definition: definition as unknown as AnyList })
}
