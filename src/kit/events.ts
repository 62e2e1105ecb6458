type Listener<Value> = (value: Value) => void

export function createHub<Value = void>() {
  const listeners = new Map<string, Set<Listener<Value>>>()
  return {
    $on(name: string, listener: Listener<Value>) {
      listeners.set(name, (listeners.get(name) ?? new Set()).add(listener))
    },
    $off(name: string, listener?: Listener<Value>) {
      if (listener) listeners.get(name)?.delete(listener)
      else listeners.delete(name)
    },
    $emit(name: string, value: Value) {
      for (const listener of listeners.get(name) ?? []) listener(value)
    },
  }
}

/** Events that pages send to each other, such as "isRefresh". Pages beneath the page in front get the events too. */
export const pageEvents = createHub<unknown>()
