import { onScopeDispose, shallowReactive } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import { ask } from '@/common/api/request'
import { onRetry } from '@/components/records/retry'

interface Paths {
  /** The path of the service that says whether the user may open another profile today. */
  quota: string
  /** The path of the service that sends the main record, without which there is no profile. */
  details: string
}

export interface Profile<Details> {
  details?: Details
  /**
   * Why there are no details: they are loading, the request has failed, or the server has no profile of the subject.
   */
  lack: 'loading' | 'failed' | 'unavailable'
  /** Whether to show the notice that the user may open no more profiles today. */
  quotaUsedUp: boolean
  loadWithinQuota(): Promise<void>
  closeNotice(): void
}

/**
 * Loads a profile. The first request checks whether the user may open another profile today. Then the main record and
 * the sections are loaded at the same time. Old content stays on the screen until new content replaces it.
 *
 * `loadSections` sends the requests of the sections. A section that isn't urgent can wait for `detailed`, which
 * resolves when the main record has loaded or failed to load. If `detailed` resolves to false, the section isn't needed
 * any more, because the user has closed the page or the profile is being loaded anew.
 */
export function useProfile<Details extends object>(
  subject: Record<string, string>,
  paths: Paths,
  loadSections: (detailed: Promise<boolean>) => unknown,
) {
  const profile = shallowReactive<Profile<Details>>({
    lack: 'loading',
    quotaUsedUp: false,
    loadWithinQuota,
    closeNotice,
  })
  let latest = 0

  async function loadWithinQuota() {
    const turn = ++latest
    profile.lack = 'loading'
    const quota = await ask(paths.quota, subject)
    if (turn !== latest) return
    if (quota.ok) return load(turn)
    if (quota.code === '1300') profile.quotaUsedUp = true
    else if (quota.code === '4040') show(undefined)
    else profile.lack = 'failed'
  }

  async function load(turn: number) {
    const coming = ask<Details | null>(paths.details, subject)
    loadSections(coming.then(() => turn === latest))
    const answer = await coming
    if (turn !== latest) return
    if (answer.ok && answer.data) show(withoutGaps(answer.data))
    // The server has answered without a profile. The page says so, unless it already shows an older profile.
    else if (answer.body && !profile.details) show()
    else profile.lack = 'failed'
  }

  function show(details?: Details) {
    profile.details = details
    profile.lack = 'unavailable'
  }

  /** Closes the notice that the quota is used up. If no profile is on the screen, a retry button appears. */
  function closeNotice() {
    profile.quotaUsedUp = false
    profile.lack = 'failed'
  }

  onRetry(() => profile.lack === 'failed' && loadWithinQuota())
  // A closed page sends no further requests, because they would slow down the requests of the next page.
  onScopeDispose(() => latest++)
  return profile
}
