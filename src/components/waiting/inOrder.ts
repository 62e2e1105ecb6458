import { ref, watch } from 'vue'
import type { Answered } from '@/components/records/useAnswer'
import type { PagedList } from '@/components/records/usePagedList'
import { patience } from '@/kit/late'

type Part = Pick<Answered, 'state'> | Pick<PagedList, 'pages' | 'status' | 'failed'>

const isOut = (part: Part) =>
  'state' in part ? part.state === 'loading' : part.status !== 'nomore' && !part.pages.length && !part.failed

/**
 * Whether it is the turn of each of these parts, from the top down, to be drawn: not before those above it have come or
 * were refused, so that nothing is pushed away under a finger. What has come waits a second at most; then all that has
 * come shows.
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
        // What comes later still pushes away what shows by now, the sooner the better.
        else if (!isPatient) turns[place].value = true
        // Asked for again alone, one above takes nothing away.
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

/** The turn of what needs no answer below these parts. */
export const useTurnBelow = (...parts: Part[]) => useTurns(...parts, { state: 'ready' }).at(-1)!

/** The sections of a page from the top down, each held back until its turn. */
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
