import { onScopeDispose, shallowReactive } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import { ask } from '@/common/api/request'
import { onRetry } from '@/components/records/retry'

interface Paths {
  /** Asks whether the user may open another profile today. */
  quota: string
  /** Asks for the main record, without which there is no profile. */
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
 * The way into a profile: the quota check, then details and sections side by side. What is on screen stays until the
 * next load replaces it. Sections are lazy `useAnswer`s. To ask some of them later, `loadSections` is told once the
 * details are there: false when this load no longer counts.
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
    // Neither a refusal nor an answer without data takes away the profile on screen.
    else if (answer.body && !profile.details) show()
    else profile.lack = 'failed'
  }

  function show(details?: Details) {
    profile.details = details
    profile.lack = 'unavailable'
  }

  /** Closes the notice. The profile then counts as failed, so that the user can try again. */
  function closeNotice() {
    profile.quotaUsedUp = false
    profile.lack = 'failed'
  }

  onRetry(() => profile.lack === 'failed' && loadWithinQuota())
  // Once the page is closed, it sends no further requests, which would slow down those of the next page.
  onScopeDispose(() => latest++)
  return profile
}
