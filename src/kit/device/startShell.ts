import type { PageUrl } from '../address'
import { phoneBack, reLaunch } from '../pages'
import { lockOrientation } from './orientation'
import { shell } from './platform'

const partnerPage = '/pages/fromTarvik/fromTarvik'

/** The partner platform's link is the only one that opens a page. It holds a token: never log it. */
function follow(address: string) {
  const [, place, query = ''] = /^([^?]*)(.*)/s.exec(address)!
  if (place === `veqora:/${partnerPage}`) void reLaunch(`${partnerPage}${query}` as PageUrl)
}

/** Sets up what only the phone apps have. Called once the first page is open. */
export async function startShell() {
  if (!shell) return
  const phone = await shell
  lockOrientation('portrait')
  await Promise.all([phone.onBackKey(() => void phoneBack()), phone.onOpenedBy(follow)])
}
