import { shallowReactive } from 'vue'
import type { CurClueInfo } from '@/components/clues/clue'
import { onWatchingChange, stopWatching } from '@/components/clues/watching'
import { useAction } from '@/components/useAction'
import { subjectOf, type CluePartyRecord } from './party'

export type PartyWatch = ReturnType<typeof usePartyWatch>

/** Starts and stops the monitoring of a list's parties. `reload` follows every change, wherever it was made. */
export function usePartyWatch(...reloading: Parameters<typeof onWatchingChange>) {
  const { run } = useAction()
  onWatchingChange(...reloading)

  const watching = shallowReactive({
    /** The party that `addPropertyClue` is open for. */
    subject: undefined as CurClueInfo | undefined,
    start: (party: CluePartyRecord): void => void (watching.subject = subjectOf(party)),
    close: (): void => (watching.subject = undefined),
    stop: (party: CluePartyRecord) => run(() => stopWatching(party)),
  })
  return watching
}
