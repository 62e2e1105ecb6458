import { shallowReactive } from 'vue'
import type { CurClueInfo } from '@/components/clues/clue'
import { isChanging, isWatched, onWatchingChange, stopPresent } from '@/components/clues/watches'
import { subjectOf, type CluePartyRecord } from './party'

export type PartyWatch = ReturnType<typeof usePartyWatch>

/**
 * Starts and stops the monitoring of the enterprises and persons in a list. `reload` is called after each change of the
 * monitoring, even if the user has made the change on another page.
 */
export function usePartyWatch(reload: (changed: boolean) => unknown, options?: Parameters<typeof onWatchingChange>[1]) {
  onWatchingChange(reload, options)

  const watching = shallowReactive({
    /** The party in the popup `addPropertyClue`; undefined while the popup is closed. */
    subject: undefined as CurClueInfo | undefined,
    isOn: isWatched,
    isChanging,
    start: (party: CluePartyRecord) => void (watching.subject = subjectOf(party)),
    close: () => void (watching.subject = undefined),
    stop: stopPresent,
  })
  return watching
}
