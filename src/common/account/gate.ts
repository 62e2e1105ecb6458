import { getToken, signInPage } from './session'
import { navigateTo, thisPage } from '@/kit/pages'
import { store } from '@/store'

export function whenSignedIn(run: () => unknown) {
  if (getToken()) run()
  else void navigateTo(signInPage)
}

/**
 * Opens the mobile carrier's one-click sign-in if it is available. If not, it opens the page for a sign-in by phone
 * number.
 */
export async function openSignIn() {
  const here = thisPage()
  if (store.vuex_univerify) {
    const oneClick = await import('./oneClick').catch(console.error)
    if (await oneClick?.login(0)) return
  }
  await here.navigateTo(signInPage)
}
