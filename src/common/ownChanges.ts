import { shallowReactive } from 'vue'
import { userState } from './account/session'

type Id = string | number | null | undefined

const isMissing = (id: Id) => id == null || id === ''

/**
 * Stores a state that the user can give to records, for example "collected". The state is stored by the record's id, so
 * that all lists and pages show the same state. The server's answers contain the state too. If a request was sent
 * before the user's change, its answer is stale and is ignored. The server may need a moment to take over the change,
 * so answers to requests that are sent within `settling` ms after it are ignored too.
 *
 * For a record without an id nothing is stored, because all such records would share one state.
 */
export function ownChanges<State>(settling = 0) {
  const book = userState(() => ({
    since: performance.now(),
    states: shallowReactive(new Map<string, State>()),
    heardAt: new Map<string, number>(),
    underway: shallowReactive(new Set<string>()),
  }))
  type Book = typeof book.value

  function write({ states, heardAt }: Book, id: Id, state: State, at: number) {
    if (isMissing(id)) return
    states.set(String(id), state)
    heardAt.set(String(id), at)
  }

  /**
   * Stores a record's state from an answer of the server, unless a newer state is already stored. `askedAt` is the time
   * at which the request was sent. `state` is undefined if the answer doesn't contain a state.
   */
  function learn(id: Id, state: State | undefined, askedAt: number) {
    const { since, heardAt, underway } = book.value
    const isOld = askedAt < (heardAt.get(String(id)) ?? since)
    if (state !== undefined && !isOld && !underway.has(String(id))) write(book.value, id, state, askedAt)
  }

  /**
   * Asks the server to change the state of records, and stores the new state if the reply is `ok`. Records that already
   * wait for the reply to another change are left out. If no record remains, nothing is sent. With `atOnce` the new
   * state shows before the reply comes, and the old state returns after a refusal.
   */
  async function change<Reply extends { ok: boolean }>(
    ids: Id[],
    state: State,
    request: (free: Id[]) => Promise<Reply>,
    { atOnce = false } = {},
  ) {
    const own = book.value // Another user may have signed in when the reply comes.
    const free = ids.filter(id => !own.underway.has(String(id)))
    if (!free.length) return undefined
    const stored = free.filter(id => !isMissing(id))
    const before = stored.map(id => own.states.get(String(id)))
    for (const id of stored) {
      own.underway.add(String(id))
      if (atOnce) own.states.set(String(id), state)
    }
    const reply = await request(free)
    stored.forEach((id, index) => {
      own.underway.delete(String(id))
      if (reply.ok) return write(own, id, state, performance.now() + settling)
      if (atOnce && before[index] !== undefined) own.states.set(String(id), before[index])
      else if (atOnce) own.states.delete(String(id))
    })
    return reply
  }

  return {
    /** The ids of the records whose state is known. */
    ids: () => [...book.value.states.keys()],
    stateOf: (id: Id) => book.value.states.get(String(id)),
    /** Stores a record's new state. Only needed after a request that wasn't sent by `change`. */
    note: (id: Id, state: State) => write(book.value, id, state, performance.now() + settling),
    learn,
    change,
    isUnderway: (id: Id) => book.value.underway.has(String(id)),
  }
}
