import { onScopeDispose } from 'vue'
import { closeOnBack } from '@/components/popups/closeOnBack'
import { fetchPart } from '@/kit/opening'
import { drawIn } from '@/kit/overlay'
import { front, usePage } from '@/kit/pages'

/** Returns a function that shows pictures over the whole page, to swipe and zoom. A tap or the back key closes them. */
export function usePicturePreview() {
  const page = usePage()
  let remove: (() => void) | undefined

  function close() {
    remove?.()
    remove = undefined
  }
  closeOnBack(() => Boolean(remove), close)
  onScopeDispose(close)

  return async function preview(images: string[], startPosition = 0) {
    const code = await fetchPart(() => import('./PicturePreview.vue'))
    if (code && !remove && front.value === page)
      remove = drawIn(page.scroller!, code.default, { images, startPosition, onClose: close })
  }
}
