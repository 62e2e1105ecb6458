import { shallowReactive } from 'vue'
import { ask } from '@/common/api/request'

/** Hands the data of an answer to `take`, unless there is none or a newer load has begun. */
export type Fill = <Data>(coming: Promise<Data | null | undefined>, take: (data: Data) => void) => Promise<void>

interface Paths {
  /** Tells whether the user may open one more profile today. */
  quota: string
  /** Gives the record without which there is no profile. */
  details: string
}

/**
 * The way into a profile: the quota check, then details and sections side by side. What is on screen stays
 * until the next load replaces it. `loadSections` gets `details` to ask some of its questions later.
 */
export function useProfile<Details extends object>(
  subject: Record<string, string>,
  paths: Paths,
  loadSections: (fill: Fill, details: Promise<unknown>) => unknown,
) {
  const profile = shallowReactive({
    /** Undefined until loaded, and after a failure. */
    details: undefined as Details | undefined,
    loading: true,
    /** The notice that today's profiles are used up is open. */
    quotaUsedUp: false,
    loadWithinQuota,
  })
  let checks = 0
  let loads = 0

  async function loadWithinQuota() {
    const check = ++checks
    profile.loading = true
    const { ok, body } = await ask(paths.quota, subject)
    if (check !== checks) return
    if (ok) return load()
    if (body?.code === '1300') {
      profile.quotaUsedUp = true
      return
    }
    if (body?.code === '4040') {
      loads++
      profile.details = undefined
    }
    profile.loading = false
  }

  async function load() {
    const number = ++loads
    const fill: Fill = async (coming, take) => {
      const data = await coming
      if (data != null && number === loads) take(data)
    }
    const coming = ask<Details | null>(paths.details, subject)
    loadSections(fill, coming)
    const answer = await coming
    if (number !== loads) return
    // Without an answer the profile on screen stays.
    if (answer.body) profile.details = (answer.ok && answer.data) || undefined
    profile.loading = false
  }

  return profile
}
