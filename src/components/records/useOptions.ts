import { shallowRef } from 'vue'
import type { Question } from './question'
import { useAnswer } from './useAnswer'

/** What the server offers in a menu. An empty list takes the options away, an answer without one doesn't. */
export function useOptions<Row>(source?: () => Question, pick = (data: any): Row[] | null | undefined => data) {
  const rows = shallowRef<Row[]>([])
  const answer = useAnswer(() => source && { method: 'POST', ...source() }, {
    lazy: true,
    pick: data => (rows.value = pick(data) ?? rows.value),
  })
  let asked = ''

  /** Asks for the options of something else: the old ones go at once. */
  function load() {
    if (source) rows.value = []
    asked = JSON.stringify(source?.())
    return answer.restart()
  }

  return {
    rows,
    load,
    /** Asks again. The options stay until the answer, unless the question has changed: others would come under the finger. */
    refresh: () => (JSON.stringify(source?.()) === asked ? answer.load() : load()),
  }
}
