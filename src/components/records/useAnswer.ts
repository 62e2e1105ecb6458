import { onScopeDispose, shallowReactive, toValue } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import { ask } from '@/common/api/request'
import { areAllValuesEmpty } from '@/common/text/values'
import type { MaybeQuestion } from './question'
import { onRetry } from './retry'

interface Options<Value, Data> {
  /** Finds the value where a service nests it. An answer without data doesn't come here. */
  pick?: (data: Data) => Value | null | undefined
  /** Nothing is asked until `load` or `restart`. */
  lazy?: boolean
  /** Kept from an earlier time; shows until the answer is there. */
  known?: Value
  /** Another road than `ask`. */
  via?: typeof ask
  /** Hears of each answer that counts; `askedAt` is on the clock of `performance.now()`. */
  onAnswer?: (value: Value | undefined, askedAt: number) => void
}

export interface Answered<Value = unknown> {
  /** There exactly while the state is "ready". */
  readonly value: Value | undefined
  /** "empty" is the server's word: null, an empty list, a record of empty fields. No answer is "failed". */
  readonly state: 'loading' | 'failed' | 'empty' | 'ready'
  /** Asks the same again. The last answer stays until a newer one is there, after a failure too. */
  load(): Promise<void>
  /** Asks something else: the last answer goes at once. */
  restart(): Promise<void>
}

const isEmpty = (value: unknown) =>
  value == null || value === '' || (typeof value === 'object' && areAllValuesEmpty(value))

/**
 * The answer to one question, asked at once and drawn by `AnswerFrame`. A function is read anew at each asking, and
 * the latest question wins. After a failure, any retry on the page asks again. Who has left hears of no answer.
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
