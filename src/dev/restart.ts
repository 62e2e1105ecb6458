import { checkSession } from '@/common/account/session'
import { cancelModal, hideLoading, toast } from '@/kit/dialogs'
import { reLaunch, type PageUrl } from '@/kit/pages'
import { restoreStore } from '@/store'

declare global {
  interface Window {
    restartAt?: typeof restartAt
  }
}

/**
 * Resets the app for the next test, without a reload. `fillStorage` stores the data that the test needs. The pages of
 * the previous test are closed before that, because they could overwrite the data.
 */
export async function restartAt(url: PageUrl, fillStorage: () => void) {
  await reLaunch('/pagesUser/noNetwork/netError')
  while (cancelModal());
  hideLoading()
  toast.value = null
  fillStorage()
  sessionStorage.removeItem('lifeData')
  restoreStore()
  checkSession()
  await reLaunch(url)
}
