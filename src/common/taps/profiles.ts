import { ask } from '@/common/api/request'
import { navigateTo, pageUrl, thisPage } from '@/kit/pages'

const personPage = (personId: string) => pageUrl('pagesCheckPersonnel/pagesDetail/detail/detail', { personId })

/** Opens a person's profile, or the page for a person without data, from the name in an enterprise's records. */
async function navigateToPersonDetail(personName: string, pid: string) {
  const here = thisPage()
  const answer = await ask<string | null>('/vqr/api/v1/person/getPersonId', { personName, pid }, 'POST')
  if (!answer.ok) return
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
