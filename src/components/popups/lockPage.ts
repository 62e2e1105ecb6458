import { watchEffect } from 'vue'
import { usePage } from '@/kit/pages'

/** The page doesn't scroll under an open panel. */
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
