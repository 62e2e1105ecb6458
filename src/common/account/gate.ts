import { getToken, signInPage } from './session'
import { navigateTo, thisPage } from '@/kit/pages'
import { store } from '@/store'

/** Does what only a signed-in user may do; everybody else comes to the sign-in page. */
export function whenSignedIn(run: () => unknown) {
  if (getToken()) run()
  else void navigateTo(signInPage)
}

/** The way in for a signed-out user: one tap where the carrier offers it, else the phone page. */
export async function openSignIn() {
  const here = thisPage()
  if (store.vuex_univerify) {
    const oneClick = await import('./oneClick').catch(console.error)
    if (await oneClick?.login(0)) return
  }
  await here.navigateTo(signInPage)
}
