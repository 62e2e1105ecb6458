import { computed, shallowRef } from 'vue'
import type { Question } from './question'
import { useAnswer } from './useAnswer'

/** A menu's options from the server. An answer with an empty list removes the old ones, one without a list doesn't. */
export function useOptions<Row>(source?: () => Question, pick = (data: any): Row[] | null | undefined => data) {
  const rows = shallowRef<Row[]>([])
  const answer = useAnswer(() => source && { method: 'POST', ...source() }, {
    lazy: true,
    pick: data => (rows.value = pick(data) ?? rows.value),
  })
  const asked = shallowRef<string>()
  /** The question as a text, to notice when it changes. `pageCurrent` is left out, as it doesn't change the options. */
  const counted = () => JSON.stringify(source?.(), (field, value) => (field === 'pageCurrent' ? undefined : value))

  /** Removes the options at once and asks for new ones: for when the question has changed. */
  function restart() {
    if (source) rows.value = []
    asked.value = counted()
    return answer.restart()
  }

  return {
    rows,
    /** False while options are on show: new ones replace them without a sign of loading. */
    loading: computed(() => Boolean(asked.value) && !rows.value.length && answer.state === 'loading'),
    restart,
    /**
     * Asks again. The options stay until the answer has come, unless the question has changed: then an option could be
     * replaced by another one just as the user taps it.
     */
    refresh: () => (counted() === asked.value ? answer.load() : restart()),
  }
}
