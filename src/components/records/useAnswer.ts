import { onScopeDispose, shallowReactive, toValue } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import { ask } from '@/common/api/request'
import { areAllValuesEmpty } from '@/common/text/values'
import type { MaybeQuestion } from './question'
import { onRetry } from './retry'

interface Options<Value, Data> {
  /** Finds the value in the answer's data. By default, the data is the value. Not called for an answer without data. */
  pick?: (data: Data) => Value | null | undefined
  /** No request is sent until `load` or `restart` is called. */
  lazy?: boolean
  /** A value kept from an earlier answer. It shows until the new one has come. */
  known?: Value
  /** Sends the request in place of `ask`. */
  via?: typeof ask
  /** Called with each successful answer that isn't dropped. `askedAt` is the `performance.now()` of its request. */
  onAnswer?: (value: Value | undefined, askedAt: number) => void
}

export interface Answered<Value = unknown> {
  /** Set exactly while the state is "ready". */
  readonly value: Value | undefined
  /** "empty": the answer is null, an empty list or a record of empty fields. "failed": an error came, or no answer. */
  readonly state: 'loading' | 'failed' | 'empty' | 'ready'
  /** Asks again. The last value stays until the new one has come, and also if the request fails. */
  load(): Promise<void>
  /** Drops the last value at once and asks again: for when the question has changed. */
  restart(): Promise<void>
}

const isEmpty = (value: unknown) =>
  value == null || value === '' || (typeof value === 'object' && areAllValuesEmpty(value))

/**
 * Sends a request at once and holds its answer, which `AnswerFrame` draws. A `source` that is a function is called anew
 * for each request. Only the answer to the latest request counts, and none after the component is gone. After a
 * failure, a tap on any retry button of the page sends the request again.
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
