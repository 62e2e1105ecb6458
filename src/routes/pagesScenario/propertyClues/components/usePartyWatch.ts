import { shallowReactive } from 'vue'
import type { CurClueInfo } from '@/components/clues/clue'
import { isOn, noteSwitch } from '@/components/clues/ownSwitches'
import { onWatchingChange, stopWatching } from '@/components/clues/watching'
import { useAction } from '@/components/useAction'
import { subjectOf, type CluePartyRecord } from './party'

export type PartyWatch = ReturnType<typeof usePartyWatch>

/** Starts and stops the monitoring of a list's parties. `reload` follows every change, wherever it was made. */
export function usePartyWatch(reload: (changed: boolean) => unknown, options?: Parameters<typeof onWatchingChange>[1]) {
  const { run } = useAction()
  /** Its panel is open. */
  let starting: CluePartyRecord | undefined

  onWatchingChange(changed => {
    if (changed && starting) noteSwitch(starting, true)
    reload(changed)
  }, options)

  async function stop(party: CluePartyRecord) {
    const done = await stopWatching(party)
    if (done) noteSwitch(party, false)
    return done
  }

  const watching = shallowReactive({
    /** The party that `addPropertyClue` is open for. */
    subject: undefined as CurClueInfo | undefined,
    isOn: (party: CluePartyRecord) => isOn(party, party.monitorStatus),
    start(party: CluePartyRecord) {
      starting = party
      watching.subject = subjectOf(party)
    },
    close() {
      starting = watching.subject = undefined
    },
    stop: (party: CluePartyRecord) => run(() => stop(party)),
  })
  return watching
}
