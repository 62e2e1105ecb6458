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

  return {
    rows,
    /** Asks for the options of something else: the old ones go at once. */
    load() {
      if (source) rows.value = []
      return answer.restart()
    },
    /** The old options stay until the answer. */
    refresh: answer.load,
  }
}
