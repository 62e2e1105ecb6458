import { computed, shallowRef } from 'vue'
import type { Question } from './question'
import { useAnswer } from './useAnswer'

/** What the server offers in a menu. An empty list takes the options away, an answer without one doesn't. */
export function useOptions<Row>(source?: () => Question, pick = (data: any): Row[] | null | undefined => data) {
  const rows = shallowRef<Row[]>([])
  const answer = useAnswer(() => source && { method: 'POST', ...source() }, {
    lazy: true,
    pick: data => (rows.value = pick(data) ?? rows.value),
  })
  const asked = shallowRef<string>()
  /** What the options are counted for, whatever the page that a service wants told. */
  const counted = () => JSON.stringify(source?.(), (field, value) => (field === 'pageCurrent' ? undefined : value))

  /** Asks for the options of something else: the old ones go at once. */
  function load() {
    if (source) rows.value = []
    asked.value = counted()
    return answer.restart()
  }

  return {
    rows,
    /** Without options nobody knows yet whether there are any. */
    loading: computed(() => Boolean(asked.value) && !rows.value.length && answer.state === 'loading'),
    load,
    /** Asks again. The options stay until the answer, unless the question has changed: others would come under the finger. */
    refresh: () => (counted() === asked.value ? answer.load() : load()),
  }
}
