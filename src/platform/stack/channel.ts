type Listener = (payload: unknown) => void

/** Between an opened page and its opener. What is sent before anybody listens waits for the first listener. */
export class Channel {
  private listeners = new Map<string, Set<Listener>>()
  private waiting = new Map<string, unknown[]>()

  constructor(messages: Record<string, unknown> = {}) {
    for (const [name, payload] of Object.entries(messages)) this.emit(name, payload)
  }

  on<T = unknown>(name: string, listener: (payload: T) => void): () => void {
    const listeners = this.listeners.get(name) ?? new Set()
    this.listeners.set(name, listeners.add(listener as Listener))
    const waiting = this.waiting.get(name) ?? []
    this.waiting.delete(name)
    for (const payload of waiting) listener(payload as T)
    return () => listeners.delete(listener as Listener)
  }

  next<T = unknown>(name: string): Promise<T> {
    return new Promise(resolve => {
      const stop: { now?: () => void } = {}
      stop.now = this.on<T>(name, payload => {
        resolve(payload)
        stop.now?.()
      })
    })
  }

  emit(name: string, payload?: unknown) {
    const listeners = this.listeners.get(name)
    if (listeners?.size) for (const listener of [...listeners]) listener(payload)
    else this.waiting.set(name, [...(this.waiting.get(name) ?? []), payload])
  }

  /** Whoever waits for a word from a page that is gone hears "closed". */
  close() {
    this.emit('closed')
    this.listeners.clear()
    this.waiting.clear()
  }
}
