import { onScopeDispose, shallowReactive, toValue } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import { ask } from '@/common/api/request'
import { areAllValuesEmpty } from '@/common/text/values'
import type { MaybeQuestion } from './question'
import { onRetry } from './retry'

interface Options<Value, Data> {
  /** Takes the value out of the answer's data. By default, the value is all data. Not called if there is no data. */
  pick?: (data: Data) => Value | null | undefined
  /** No request is sent until `load` or `restart` is called. */
  lazy?: boolean
  /** A value kept from an earlier answer. This value is shown until the new answer has come. */
  known?: Value
  /** A function that sends the request instead of `ask`. */
  via?: typeof ask
  /** Called after each successful answer to the latest request, which was sent at `askedAt` (`performance.now()`). */
  onAnswer?: (value: Value | undefined, askedAt: number) => void
}

export interface Answered<Value = unknown> {
  /** Set exactly while the state is "ready". */
  readonly value: Value | undefined
  /** "empty": the answer has no data, or only empty fields. "failed": the server sent an error, or didn't answer. */
  readonly state: 'loading' | 'failed' | 'empty' | 'ready'
  /** Sends the request again. The old value stays until the new value has come, and also if the request fails. */
  load(): Promise<void>
  /** Removes the old value at once and sends the request again. Use it if the request's fields have changed. */
  restart(): Promise<void>
}

const isEmpty = (value: unknown) =>
  value == null || value === '' || (typeof value === 'object' && areAllValuesEmpty(value))

/**
 * Sends a request at once and holds the value from its answer. `AnswerFrame` draws the value. If `source` is a
 * function, it is called before each request, so the request can change. An answer is ignored if a newer request has
 * been sent, or if the component has been removed. After a failure, a tap on any retry button of the page sends the
 * request again.
 */
export function useAnswer<Value, Data = Value>(
  source: MaybeQuestion | (() => MaybeQuestion),
  { pick = (data: any) => data, lazy = false, known, onAnswer, via = ask }: Options<Value, Data> = {},
): Answered<Value> {
  const answer = shallowReactive({
    value: undefined as Value | undefined,
    state: 'loading' as Answered['state'],
    load,
    restart,
  })
  let latest = 0
  let failed = false

  function hold(value?: Value | null) {
    answer.value = isEmpty(value) ? undefined : value!
    answer.state = answer.value === undefined ? 'empty' : 'ready'
  }

  async function load() {
    const turn = ++latest
    const question = toValue(source)
    failed = false
    if (!question) return hold()
    if (answer.state === 'failed') answer.state = 'loading'
    const askedAt = performance.now()
    const reply = await via(question.path, question.data, question.method, question.tag)
    if (turn !== latest) return
    try {
      if (!reply.ok) return fail()
      hold(reply.data == null ? undefined : pick(withoutGaps(reply.data)))
      onAnswer?.(answer.value, askedAt)
    } catch (error) {
      console.error(error)
      fail()
    }
  }

  function fail() {
    failed = true
    if (answer.state === 'loading') answer.state = 'failed'
  }

  function restart() {
    answer.value = undefined
    answer.state = 'loading'
    return load()
  }

  onRetry(() => failed && load())
  onScopeDispose(() => latest++, true)
  if (!isEmpty(known)) hold(known)
  if (!lazy) void load()
  return answer
}
