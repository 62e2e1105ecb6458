import { onLongPress } from '@vueuse/core'
import type { Directive } from 'vue'
import { copyText } from '@/kit/device/clipboard'
import { showToast } from '@/kit/dialogs'
import { dropEndOfHold } from '@/kit/taps'

export async function copy(text: string) {
  if (await copyText(text)) showToast('复制成功')
}

/**
 * Calls `run` when the finger is lifted after a long press. Before that moment, an iPhone refuses to write to the
 * clipboard.
 */
function onHold(element: HTMLElement, run: () => void) {
  Object.assign(element.style, { userSelect: 'none', webkitUserSelect: 'none', webkitTouchCallout: 'none' })
  onLongPress(element, () => {}, {
    onMouseUp(_duration, _distance, isLong) {
      if (!isLong) return
      dropEndOfHold()
      run()
    },
  })
}

export const vCopy: Directive<HTMLElement> = {
  mounted: element =>
    onHold(element, () => {
      void copy(element.textContent!.trim())
    }),
}

/** A long press raises the event "hold". */
export const vHold: Directive<HTMLElement> = {
  mounted: element =>
    onHold(element, () => {
      element.dispatchEvent(new Event('hold'))
    }),
}
