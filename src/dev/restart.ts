import { checkSession } from '@/common/account/session'
import { cancelModal, hideLoading, toast } from '@/kit/dialogs'
import { reLaunch, type PageUrl } from '@/kit/pages'
import { restoreStore } from '@/store'

declare global {
  interface Window {
    restartAt?: typeof restartAt
  }
}

/** Lets a test start over without loading the app anew. `fillStorage` runs while no page is there to write to it. */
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
