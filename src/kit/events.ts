type Listener<Value> = (value: Value) => void

export function createHub<Value = void>() {
  const listeners = new Map<string, Set<Listener<Value>>>()
  return {
    $on(name: string, listener: Listener<Value>) {
      listeners.set(name, (listeners.get(name) ?? new Set()).add(listener))
    },
    /** Without a listener: removes every listener of the name. */
    $off(name: string, listener?: Listener<Value>) {
      if (listener) listeners.get(name)?.delete(listener)
      else listeners.delete(name)
    },
    $emit(name: string, value: Value) {
      for (const listener of listeners.get(name) ?? []) listener(value)
    },
  }
}

/** Events with a value between pages, such as "isRefresh". Covered pages hear them too. */
export const pageEvents = createHub<unknown>()
