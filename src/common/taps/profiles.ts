import { ask } from '@/common/api/request'
import { front, navigateTo, pageUrl } from '@/kit/pages'

const personPage = (personId: string) =>
  navigateTo(pageUrl('pagesCheckPersonnel/pagesDetail/detail/detail', { personId }))

/** Opens a person's profile, or the page for a person without data, from the name in an enterprise's records. */
async function navigateToPersonDetail(personName: string, pid: string) {
  const asking = front.value
  const answer = await ask<string | null>('/vqr/api/v1/person/getPersonId', { personName, pid }, 'POST')
  // Who has gone on meanwhile, or tapped twice, isn't taken there.
  if (!answer.ok || front.value !== asking) return
  if (answer.data) await personPage(answer.data)
  else await navigateTo(pageUrl('pagesCheckPersonnel/pagesDetail/detailEmpty', { personName }))
}

export const $routes = {
  navigateToPersonDetail,
  toPersonDetail(personId?: string | null) {
    if (personId) void personPage(personId)
  },
  toEnterpriseDetail(pid?: string | null) {
    if (pid) void navigateTo(pageUrl('pagesFilter/detail/detail', { pid }))
  },
}
