import { computed, ref, watchEffect } from 'vue'
import type { Answered } from '@/components/records/useAnswer'
import type { PagedList } from '@/components/records/usePagedList'

type Part = Pick<Answered, 'state'> | Pick<PagedList, 'pages' | 'status' | 'failed'>

const isOut = (part: Part) =>
  'state' in part ? part.state === 'loading' : part.status !== 'nomore' && !part.pages.length && !part.failed

/**
 * How many of these parts, from the first on, have come or were refused. What lies below them waits for it, so that
 * nothing is pushed away under a finger.
 */
export function useArrived(...parts: Part[]) {
  const arrived = ref(0)
  watchEffect(() => {
    const awaited = parts.findIndex(isOut)
    // Asked for again, a part stays where it is.
    arrived.value = Math.max(arrived.value, awaited < 0 ? parts.length : awaited)
  })
  return arrived
}

/** The sections of a page from the top down. Each is held back until those above it have come or were refused. */
export function inOrder<Sections extends Record<string, Answered>>(sections: Sections) {
  const entries = Object.entries(sections)
  const arrived = useArrived(...Object.values(sections))
  const holdBack = (section: Answered, place: number): Answered => ({
    get value() {
      return place <= arrived.value ? section.value : undefined
    },
    get state() {
      return place <= arrived.value ? section.state : 'loading'
    },
    load: section.load,
    restart: section.restart,
  })
  return Object.fromEntries(entries.map(([name, section], place) => [name, holdBack(section, place)])) as Sections
}

/** An answer that is drawn below another and waits for it, also when both are asked for anew. */
export function below<Value>(above: Answered, answer: Answered<Value>) {
  const waits = ref(false)
  watchEffect(
    () => {
      if (above.state !== 'loading') waits.value = false
      // Refused and asked for again alone, the one above takes nothing away.
      else if (answer.state === 'loading') waits.value = true
    },
    { flush: 'sync' },
  )
  return computed(() => (waits.value ? (above as Answered<Value>) : answer))
}
