import { ask } from '@/common/api/request'
import { removeEm } from '@/common/text/values'
import { untilGivenUp } from '@/kit/opening'
import { navigateTo, pageUrl, thisPage } from '@/kit/pages'

/** What a row already shows of the subject whose profile it opens. */
export interface KnownSubject {
  /** The whole name. That of a search hit has its matches in "<em>". */
  name?: string | null
  /** The logo or photo; a blank one is none. */
  logo?: string | null
  /** The letter of the industry, which colours the tile in place of a picture. */
  code?: string | null
}

let opened: { id: string; subject: KnownSubject } | undefined

function remember(id: string, { name, logo, code }: KnownSubject) {
  opened = { id, subject: { name: removeEm(name ?? ''), logo, code } }
}

/** What was known of a subject when a tap opened its profile. */
export const knownSubject = (id: string) => (opened?.id === id ? opened.subject : undefined)

const personPage = (personId: string) => pageUrl('pagesCheckPersonnel/pagesDetail/detail/detail', { personId })

/**
 * Opens a person's profile, or the page for a person without data, from the name in an enterprise's records. Of two
 * names tapped one after the other, the later one counts.
 */
async function navigateToPersonDetail(personName: string, pid: string) {
  const here = thisPage()
  const question = ask<string | null>('/vqr/api/v1/person/getPersonId', { personName, pid }, 'POST')
  const answer = await untilGivenUp(question)
  if (!answer?.ok) return
  if (answer.data) {
    remember(answer.data, { name: personName })
    await here.navigateTo(personPage(answer.data))
  } else await here.navigateTo(pageUrl('pagesCheckPersonnel/pagesDetail/detailEmpty', { personName }))
}

/** The profile begins with what the caller knows of its subject. */
export const $routes = {
  navigateToPersonDetail,
  toPersonDetail(personId?: string | null, subject: KnownSubject = {}) {
    if (!personId) return
    remember(personId, subject)
    void navigateTo(personPage(personId))
  },
  toEnterpriseDetail(pid?: string | null, subject: KnownSubject = {}) {
    if (!pid) return
    remember(pid, subject)
    void navigateTo(pageUrl('pagesFilter/detail/detail', { pid }))
  },
}
