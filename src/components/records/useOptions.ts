import { computed, shallowRef } from 'vue'
import type { Question } from './question'
import { useAnswer } from './useAnswer'

/**
 * The options of a menu, from the server. An answer with an empty list removes the old options. After an answer without
 * any list, the old options stay.
 */
export function useOptions<Row>(source?: () => Question, pick = (data: any): Row[] | null | undefined => data) {
  const rows = shallowRef<Row[]>([])
  const answer = useAnswer(() => source && { method: 'POST', ...source() }, {
    lazy: true,
    pick: data => (rows.value = pick(data) ?? rows.value),
  })
  const asked = shallowRef<string>()
  /** The request as a text, to notice a change. `pageCurrent` is left out, because it has no effect on the options. */
  const counted = () => JSON.stringify(source?.(), (field, value) => (field === 'pageCurrent' ? undefined : value))

  /** Removes the options at once and requests new options. Use it if the request's fields have changed. */
  function restart() {
    if (source) rows.value = []
    asked.value = counted()
    return answer.restart()
  }

  return {
    rows,
    /** The request is running, and there are no old options to show meanwhile. */
    loading: computed(() => Boolean(asked.value) && !rows.value.length && answer.state === 'loading'),
    restart,
    /**
     * Requests the options again. The old options stay until the answer has come. But if the request's fields have
     * changed, the old options no longer fit, so they are removed at once.
     */
    refresh: () => (counted() === asked.value ? answer.load() : restart()),
  }
}
