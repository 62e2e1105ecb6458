import { ask } from '@/common/api/request'
import { navigateTo, pageUrl, thisPage } from '@/kit/pages'

const personPage = (personId: string) => pageUrl('pagesCheckPersonnel/pagesDetail/detail/detail', { personId })

let latest = 0

/**
 * Opens a person's profile, or the page for a person without data, from the name in an enterprise's records. Of two
 * names tapped one after the other, the later one counts.
 */
async function navigateToPersonDetail(personName: string, pid: string) {
  const here = thisPage()
  const turn = ++latest
  const answer = await ask<string | null>('/vqr/api/v1/person/getPersonId', { personName, pid }, 'POST')
  if (!answer.ok || turn !== latest) return
  if (answer.data) await here.navigateTo(personPage(answer.data))
  else await here.navigateTo(pageUrl('pagesCheckPersonnel/pagesDetail/detailEmpty', { personName }))
}

export const $routes = {
  navigateToPersonDetail,
  toPersonDetail(personId?: string | null) {
    if (personId) void navigateTo(personPage(personId))
  },
  toEnterpriseDetail(pid?: string | null) {
    if (pid) void navigateTo(pageUrl('pagesFilter/detail/detail', { pid }))
  },
}
