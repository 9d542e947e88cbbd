import { h, type PropType, type VNode } from 'vue'
import { usePage } from '@/platform'
import type { At } from '../at'
import type { BillKind } from '../bill'
import Missing from '../detail/Missing.vue'
import type { AnyDefinition } from './definition'
import type { StoredEntries } from './useSaving'
import { useWholeBill } from './useWholeBill'
import './form.css'

interface Place {
  /** None for a new bill. */
  id?: string
  at: At
}

/** A bill that is wholly there, and prepared. */
export interface Opened {
  bill: StoredEntries
  at: At
  prepared: unknown
}

export const pageProps = <Definition>() =>
  ({
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    definition: { type: Object as PropType<Definition>, required: true },
  }) as const

export const formProps = <Definition>() =>
  ({ ...pageProps<Definition>(), opened: { type: Object as PropType<Opened>, required: true } }) as const

export const useAtWithoutTask = (): At => ({ query: usePage().query, node: '', taskKey: '' })

/**
 * Draws a form once its bill has been read and prepared; until then what has become of that. `drawBar` is for what can be
 * done without the bill, when it couldn't be read.
 */
export function useOpening(
  { kind, definition }: { kind: BillKind<object>; definition: AnyDefinition },
  place: Place | Promise<Place>,
  draw: (opened: Opened) => VNode,
  drawBar?: () => VNode | false,
) {
  let opened: Opened
  const { bill, failure, load } = useWholeBill(kind, async bill => {
    const { at } = await place
    opened = { bill, at, prepared: await definition.prepare?.(bill, at) }
  })
  async function read() {
    const { id, at } = await place
    await load(id, at.node)
  }
  void read()

  return () => {
    if (bill.value) return draw(opened)
    const missing = h(Missing, { class: 'form__missing', failure: failure.value, onRetry: read })
    const bar = !!failure.value && drawBar?.()
    return bar ? h('div', { class: 'form' }, [missing, bar]) : missing
  }
}
