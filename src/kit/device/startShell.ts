import type { PageUrl } from '../address'
import { phoneBack, reLaunch } from '../pages'
import { lockOrientation } from './orientation'
import { shell } from './platform'

const partnerPage = '/pages/fromTarvik/fromTarvik'

/**
 * Called when a link opens the phone's app. Only the link of the partner platform opens a page, and other links are
 * ignored. The partner's link contains a token: never log it.
 */
function follow(address: string) {
  const [, place, query = ''] = /^([^?]*)(.*)/s.exec(address)!
  if (place === `veqora:/${partnerPage}`) void reLaunch(`${partnerPage}${query}` as PageUrl)
}

/** Sets up the features that only the phone apps have. Call this after the first page has opened. */
export async function startShell() {
  if (!shell) return
  const phone = await shell
  lockOrientation('portrait')
  await Promise.all([phone.onBackKey(() => void phoneBack()), phone.onOpenedBy(follow)])
}
