import { shallowReactive } from 'vue'
import { userState } from './account/session'

/** What the user has changed, by id, in whatever list or page: it counts until a newer answer tells the state. */
export function ownChanges<State>() {
  const changes = userState(() => shallowReactive(new Map<string, { state: State; at: number }>()))
  return {
    note: (id: string, state: State) => void changes.value.set(id, { state, at: performance.now() }),
    stateOf: (id: string) => changes.value.get(id)?.state,
    /** Takes the state from an answer that was asked for after the user's last change. */
    learn(id: string, state: State, askedAt: number) {
      const last = changes.value.get(id)
      if (last && last.at < askedAt) changes.value.set(id, { state, at: askedAt })
    },
  }
}
