import { ask } from '@/common/api/request'
import { removeEm } from '@/common/text/values'
import { untilGivenUp } from '@/kit/opening'
import { navigateTo, pageUrl, thisPage } from '@/kit/pages'

/**
 * What a row already shows of an enterprise or person. The profile that opens after a tap on the row shows the same
 * until its own data have loaded.
 */
export interface KnownSubject {
  /** The whole name. In a search hit, "<em>" marks the matched words. */
  name?: string | null
  /** The address of the logo or photo; a blank text counts as none. */
  logo?: string | null
  /** The letter of the industry. It sets the colour of the tile that is drawn when there is no picture. */
  code?: string | null
}

let opened: { id: string; subject: KnownSubject } | undefined

function remember(id: string, { name, logo, code }: KnownSubject) {
  opened = { id, subject: { name: removeEm(name ?? ''), logo, code } }
}

/**
 * The name and picture that a profile shows until its own data have loaded. The app only knows them for the profile
 * that was opened most recently.
 */
export const knownSubject = (id: string) => (opened?.id === id ? opened.subject : undefined)

const personPage = (personId: string) => pageUrl('pagesCheckPersonnel/pagesDetail/detail/detail', { personId })

/**
 * Opens the profile of a person who is named in the records of the enterprise `pid`, or the page for a person without
 * data. If the user taps another name before the answer comes, only the profile for that second name opens.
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

/** The functions that open profiles. A profile shows the given name and picture until its own data have come. */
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
