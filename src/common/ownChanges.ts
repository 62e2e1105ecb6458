import { shallowReactive } from 'vue'
import { userState } from './account/session'

type Id = string | number

/**
 * What a user can change about records, kept by their ids, so that every list and page shows the same. The latest word
 * counts: the user's own change, or an answer that was asked for after it. `settling` is the time in ms that the server's
 * answers may need to follow a change.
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
    states.set(String(id), state)
    heardAt.set(String(id), at)
  }

  /** Takes a state from an answer; undefined, where that doesn't tell it, changes nothing. */
  function learn(id: Id, state: State | undefined, askedAt: number) {
    const { since, heardAt, underway } = book.value
    const isOld = askedAt < (heardAt.get(String(id)) ?? since)
    if (state !== undefined && !isOld && !underway.has(String(id))) write(book.value, id, state, askedAt)
  }

  /**
   * Has the server change some records, and notes it once the reply is `ok`. A record that is being changed already is
   * left out; if that leaves none, nothing is sent. `atOnce` shows the change before that, and takes it back if refused.
   */
  async function change<Reply extends { ok: boolean }>(
    ids: Id[],
    state: State,
    request: (free: Id[]) => Promise<Reply>,
    { atOnce = false } = {},
  ) {
    const own = book.value // by the end another user may be there
    const free = ids.filter(id => !own.underway.has(String(id)))
    if (!free.length) return undefined
    const before = free.map(id => own.states.get(String(id)))
    for (const id of free) {
      own.underway.add(String(id))
      if (atOnce) own.states.set(String(id), state)
    }
    const reply = await request(free)
    free.forEach((id, place) => {
      own.underway.delete(String(id))
      if (reply.ok) return write(own, id, state, performance.now() + settling)
      if (atOnce && before[place] !== undefined) own.states.set(String(id), before[place])
      else if (atOnce) own.states.delete(String(id))
    })
    return reply
  }

  return {
    /** Those whose state is known. */
    ids: () => [...book.value.states.keys()],
    /** Undefined while nothing has told it. */
    stateOf: (id: Id) => book.value.states.get(String(id)),
    /** Notes a change that the server has made. */
    note: (id: Id, state: State) => write(book.value, id, state, performance.now() + settling),
    learn,
    change,
    isUnderway: (id: Id) => book.value.underway.has(String(id)),
  }
}
