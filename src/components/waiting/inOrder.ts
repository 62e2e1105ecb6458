import { ref, watch } from 'vue'
import type { Answered } from '@/components/records/useAnswer'
import type { PagedList } from '@/components/records/usePagedList'
import { patience } from '@/kit/late'

type Part = Pick<Answered, 'state'> | Pick<PagedList, 'pages' | 'status' | 'failed'>

const isOut = (part: Part) =>
  'state' in part ? part.state === 'loading' : part.status !== 'nomore' && !part.pages.length && !part.failed

/**
 * Tells for each of these parts, listed from the top of the page down, whether it may be drawn. A part waits until all
 * parts above it have loaded or failed, since they would push it away under the user's finger. It waits for one second
 * at most: then everything that has loaded is drawn.
 */
export function useTurns(...parts: Part[]) {
  const turns = parts.map(() => ref(false))
  let isPatient = true

  function showAll() {
    isPatient = false
    parts.forEach((part, place) => (turns[place].value ||= !isOut(part)))
  }

  parts.forEach((part, place) => {
    const above = parts.slice(0, place)
    watch(
      () => (above.some(isOut) ? (isOut(part) ? 'awaited' : 'held') : 'free'),
      (state, _, onCleanup) => {
        isPatient ||= state === 'awaited'
        if (state !== 'held') turns[place].value = state === 'free'
        // The waiting time is over, so parts further down may be on show already. Holding this part back any longer
        // would only push them down later.
        else if (!isPatient) turns[place].value = true
        // Only a part that isn't on show yet waits. A part on show stays there while one above it is loaded again.
        else if (!turns[place].value) {
          const timer = setTimeout(showAll, patience())
          onCleanup(() => clearTimeout(timer))
        }
      },
      { immediate: true, flush: 'sync' },
    )
  })
  return turns
}

/** Whether something that needs no answer itself may be drawn below these parts. */
export const useTurnBelow = (...parts: Part[]) => useTurns(...parts, { state: 'ready' }).at(-1)!

/** Takes the sections of a page, from the top down, and keeps each "loading" until `useTurns` lets it be drawn. */
export function inOrder<Sections extends Record<string, Answered>>(sections: Sections) {
  const turns = useTurns(...Object.values(sections))
  const holdBack = (section: Answered, place: number): Answered => ({
    get value() {
      return turns[place].value ? section.value : undefined
    },
    get state() {
      return turns[place].value ? section.state : 'loading'
    },
    load: section.load,
    restart: section.restart,
  })
  return Object.fromEntries(
    Object.entries(sections).map(([name, section], place) => [name, holdBack(section, place)]),
  ) as Sections
}
