import { getToken, signInPage } from './session'
import { navigateTo } from '@/kit/pages'

/** Does what only a signed-in user may do; everybody else comes to the sign-in page. */
export function whenSignedIn(run: () => unknown) {
  if (getToken()) run()
  else void navigateTo(signInPage)
}
