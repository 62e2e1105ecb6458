import { onScopeDispose } from 'vue'
import { closeOnBack } from '@/components/popups/closeOnBack'
import { tellNoAnswer } from '@/common/api/networkPages'
import { drawIn } from '@/kit/overlay'
import { front, usePage } from '@/kit/pages'

/** Gives what shows pictures over the whole page, to swipe and zoom. A tap or the back key closes them. */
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
    const code = await import('./PicturePreview.vue').catch(tellNoAnswer)
    if (code && !remove && front.value === page)
      remove = drawIn(page.scroller!, code.default, { images, startPosition, onClose: close })
  }
}
