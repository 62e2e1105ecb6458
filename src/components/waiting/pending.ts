import { store } from '@/store'
import type { Answered } from '@/components/records/useAnswer'

/** The app doesn't know whether something is on, such as monitoring: the request is running, or it has failed. */
export type Pending = 'loading' | 'failed'

export const isPending = (state: unknown): state is Pending => state === 'loading' || state === 'failed'

/**
 * Whether the user has switched something on, such as monitoring. While that isn't `known`, the result is the state
 * of the `answer` that should tell it: "loading" or "failed". Undefined if that answer has come without telling it.
 */
export function onOrPending(known: boolean | undefined, answer: Answered) {
  if (!store.vuex_isLogin) return false
  return known ?? (isPending(answer.state) ? answer.state : undefined)
}
