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
 * Loads a profile: first it checks the user's daily quota, then it loads the details and the sections at the same time.
 * The old content stays on the screen until new content replaces it. `loadSections` loads the sections, which are lazy
 * `useAnswer`s. Sections that can wait for the details await its promise `detailed`. The promise gives false if these
 * sections aren't needed any more, because a newer load has begun or the page is closed.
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
