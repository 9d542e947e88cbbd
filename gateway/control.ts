import type { Fields } from './area'
import { bring, fill } from './workflow/steering'
import type { World } from './world'

export type Trouble =
  | { do: 'refuse'; message?: string; code?: number; status?: number; body?: unknown }
  | { do: 'hold'; until: Promise<void> }
  /** The connection drops before anything has happened. */
  | { do: 'cut' }
  /** The call is carried out, and then the connection drops. */
  | { do: 'lose' }

interface Order {
  path: string
  method?: string
  times: number
  trouble: Trouble
}

export interface Options {
  /** How many calls it meets; 1 unless told, `Infinity` until `clear`. */
  times?: number
  method?: string
}

/**
 * What tests tell the gateway. A path is the end of the endpoint's path ("erpFinanceLoanBill/add") and may hold "*".
 */
export class Control {
  #orders: Order[] = []
  readonly #releases: (() => void)[] = []

  constructor(readonly world: World) {}

  refuse(
    path: string,
    { times, method, ...how }: Options & { message?: string; code?: number; status?: number; body?: unknown } = {},
  ) {
    this.#order(path, { do: 'refuse', ...how }, { times, method })
  }

  /** The answer waits until `release`: for what a test must do before the answer, however slow the machine. */
  hold(path: string, options: Options = {}) {
    this.#order(path, { do: 'hold', until: new Promise(resolve => this.#releases.push(resolve)) }, options)
  }

  release() {
    for (const release of this.#releases.splice(0)) release()
  }

  cut(path: string, options: Options = {}) {
    this.#order(path, { do: 'cut' }, options)
  }

  lose(path: string, options: Options = {}) {
    this.#order(path, { do: 'lose' }, options)
  }

  clear() {
    this.release()
    this.#orders = []
  }

  /** Everybody's sign-in has expired, or one person's. */
  expire(username?: string) {
    for (const [token, name] of this.world.tokens) if (!username || name === username) this.world.tokens.delete(token)
  }

  /** Takes a running bill to a node by its key, or to "returned" or "done". */
  bring(id: string, to: string) {
    bring(this.world.workflow, id, to)
  }

  /** Fills somebody's to-do list. */
  tasks(count: number, username: string) {
    fill(this.world.workflow, count, username)
  }

  /** Fills a table with copies of its samples, each with the given fields. */
  rows(path: string, count: number, fields: Fields = {}) {
    const table = this.world.db.table(path)
    const samples = table.rows
    const title = table.declared.title
    for (let index = count; index > 0; index--) {
      const sample = samples[index % samples.length] ?? {}
      table.add({ ...sample, ...(title && { [title]: `${sample[title] ?? ''}${index}` }), ...fields, id: undefined })
    }
  }

  /** The next trouble that waits for this call; each call meets one. */
  take(method: string, path: string): Trouble | undefined {
    const order = this.#orders.find(one => (!one.method || one.method === method) && fits(one.path, path))
    if (!order) return
    order.times--
    if (order.times <= 0) this.#orders.splice(this.#orders.indexOf(order), 1)
    return order.trouble
  }

  #order(path: string, trouble: Trouble, { times = 1, method }: Options) {
    // JSON has no Infinity: it arrives as null.
    this.#orders.push({ path, method, times: times ?? Infinity, trouble })
  }
}

function fits(pattern: string, path: string) {
  const source = pattern.split('*').map(piece => piece.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
  return new RegExp(`(^|/)${source.join('.*').replace(/^\//, '')}$`).test(path)
}
