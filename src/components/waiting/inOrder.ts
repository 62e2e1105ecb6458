import { ref, watch } from 'vue'
import type { Answered } from '@/components/records/useAnswer'
import type { PagedList } from '@/components/records/usePagedList'
import { patience } from '@/kit/late'

type Part = Pick<Answered, 'state'> | Pick<PagedList, 'pages' | 'status' | 'failed'>

const isOut = (part: Part) =>
  'state' in part ? part.state === 'loading' : part.status !== 'nomore' && !part.pages.length && !part.failed

/**
 * Returns for each part of a page whether it may be drawn. Pass the parts from the top of the page down. A part waits
 * until all parts above it have loaded or failed. Otherwise these parts could push it down just as the user taps it.
 * But no loaded part waits for more than a second.
 */
export function useTurns(...parts: Part[]) {
  const turns = parts.map(() => ref(false))
  let isPatient = true

  function showAll() {
    isPatient = false
    parts.forEach((part, index) => (turns[index].value ||= !isOut(part)))
  }

  parts.forEach((part, index) => {
    const above = parts.slice(0, index)
    watch(
      () => (above.some(isOut) ? (isOut(part) ? 'awaited' : 'held') : 'free'),
      (state, _, onCleanup) => {
        isPatient ||= state === 'awaited'
        if (state !== 'held') turns[index].value = state === 'free'
        // `isPatient` is false once a part has waited for a second. From then on, parts are shown as soon as they have
        // loaded.
        else if (!isPatient) turns[index].value = true
        // Only a part that isn't shown yet has to wait. A shown part stays while a part above it is loaded again.
        else if (!turns[index].value) {
          const timer = setTimeout(showAll, patience())
          onCleanup(() => clearTimeout(timer))
        }
      },
      { immediate: true, flush: 'sync' },
    )
  })
  return turns
}

/**
 * Whether the content below `parts` may be drawn. The content waits until all `parts` have loaded or failed, but at
 * most a second.
 */
export const useTurnBelow = (...parts: Part[]) => useTurns(...parts, { state: 'ready' }).at(-1)!

/** Makes the sections of a page appear from the top down. Until its turn comes, a section stays "loading". */
export function inOrder<Sections extends Record<string, Answered>>(sections: Sections) {
  const turns = useTurns(...Object.values(sections))
  const holdBack = (section: Answered, index: number): Answered => ({
    get value() {
      return turns[index].value ? section.value : undefined
    },
    get state() {
      return turns[index].value ? section.state : 'loading'
    },
    load: section.load,
    restart: section.restart,
  })
  return Object.fromEntries(
    Object.entries(sections).map(([name, section], index) => [name, holdBack(section, index)]),
  ) as Sections
}
