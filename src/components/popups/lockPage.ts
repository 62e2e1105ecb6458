import { watchEffect } from 'vue'
import { usePage } from '@/kit/pages'

/** Keeps the page from scrolling while a panel is open. */
export function lockPage(isOpen: () => boolean) {
  const page = usePage()
  watchEffect(onCleanup => {
    const { scroller } = page
    if (!isOpen() || !scroller) return
    scroller.style.overflow = 'hidden'
    onCleanup(() => {
      scroller.style.overflow = ''
    })
  })
}
