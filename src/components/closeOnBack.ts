import type { Ref } from 'vue'
import { onBackPress } from '@/kit/pages'

/** The phone's back key closes what lies over the page before it leaves the page. */
export function closeOnBack (show: Ref<boolean>) {
  onBackPress(from => {
    if (!show.value || from !== 'phone') return false
    show.value = false
    return true
  })
}
