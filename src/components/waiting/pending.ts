import { store } from '@/store'
import type { Answered } from '@/components/records/useAnswer'

/** Whether something is on can't be told yet: it is being asked for, or asking has failed. */
export type Pending = 'loading' | 'failed'

export const isPending = (state: unknown): state is Pending => state === 'loading' || state === 'failed'

/**
 * Whether the user has something on: what is `known` by now, else how far the `answer` is that will tell; undefined
 * where it doesn't. Whoever is signed out has nothing on.
 */
export function onOrPending(known: boolean | undefined, answer: Answered) {
  if (!store.vuex_isLogin) return false
  return known ?? (isPending(answer.state) ? answer.state : undefined)
}
