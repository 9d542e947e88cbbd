import { shallowReactive } from 'vue'
import { whyNot } from '@/frames/detail/late'
import { onPageShow } from '@/platform'
import { latest } from '@/utils/latest'

export interface Board<Row> {
  /** None while they are on their way, or didn't come. */
  rows?: Row[]
  failure: string
  load: () => Promise<void>
}

/** What a board lists: read whenever its page shows. With `stay` the old rows stand until the new ones are there. */
export function useBoard<Row>(read: () => Promise<Row[]>, { stay = false } = {}): Board<Row> {
  const readNewest = latest(read)
  const list = shallowReactive<Board<Row>>({ failure: '', load })

  async function load() {
    list.failure = ''
    if (!stay) list.rows = undefined
    try {
      list.rows = await readNewest()
    } catch (error) {
      list.rows = undefined
      list.failure = whyNot(error)
    }
  }

  onPageShow(load)
  return list
}
