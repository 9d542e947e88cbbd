import { onScopeDispose } from 'vue'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- a listener names the arguments of its own event
type Listener = (...args: any[]) => void

const listeners = new Map<string, Set<Listener>>()

export const bus = {
  on(name: string, listener: Listener) {
    listeners.set(name, (listeners.get(name) ?? new Set()).add(listener))
    return () => void listeners.get(name)?.delete(listener)
  },
  once(name: string, listener: Listener) {
    const stop = bus.on(name, (...args) => {
      stop()
      listener(...args)
    })
    return stop
  },
  /** Removes every listener of the event, whoever registered it. */
  off(name: string) {
    listeners.delete(name)
  },
  emit(name: string, ...args: unknown[]) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(...args)
  },
}

/** Listens as long as the component (or page) that calls it lives. */
export function onBus(name: string, listener: Listener) {
  onScopeDispose(bus.on(name, listener))
}
