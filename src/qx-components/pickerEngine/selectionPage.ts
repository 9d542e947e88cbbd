import { defineComponent, h } from 'vue'
import { goBack, usePage } from '@/platform'
import { fullQuery, type PickerDef } from './definition'
import type { Picked } from './pickRecords'
import PickerPanel from './PickerPanel.vue'

/** A flag comes as a text. */
const read = (text: string | undefined, usual: unknown) =>
  typeof usual === 'boolean' && text !== undefined ? text === 'true' : text

/**
 * The page that a picker opens. Opened by hand with `objectField`, it writes the choice into the data of the page
 * below, at that path.
 */
export const selectionPage = <R extends object, Q extends object>(def: PickerDef<R, Q>) =>
  defineComponent(() => {
    const page = usePage()
    const { id = '', isMulti, objectField, navigationBarTitle } = page.query
    if (navigationBarTitle) page.title.value = navigationBarTitle
    const given = Object.entries(def.query).map(([name, usual]) => [name, read(page.query[name], usual)])
    const query = fullQuery(def.query, Object.fromEntries(given))

    function done(picked: Picked<R>) {
      if (objectField) page.below?.write(objectField, picked.value)
      page.channel.emit('picked', picked)
      goBack()
    }
    return () => h(PickerPanel as never, { def, query, value: id, multi: isMulti === 'true', onDone: done })
  })
