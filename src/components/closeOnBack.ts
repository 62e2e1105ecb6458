import { onBackPress } from '@/kit/pages'

/** The phone's back key closes what lies over the page before it leaves the page. */
export function closeOnBack(isOpen: () => boolean, close: () => void) {
  onBackPress(from => {
    if (from !== 'phone' || !isOpen()) return false
    close()
    return true
  })
}
