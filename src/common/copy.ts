import { onLongPress } from '@vueuse/core'
import type { Directive } from 'vue'
import { copyText } from '@/kit/device/clipboard'
import { showToast } from '@/kit/dialogs'

/** Copies a text and tells the user. */
export async function copy (text: string) {
  if (await copyText(text)) showToast('复制成功')
}

/** A long press copies the element's text. It does so on release: earlier, an iPhone refuses the clipboard. */
export const vCopy: Directive<HTMLElement> = {
  mounted (element) {
    Object.assign(element.style, { userSelect: 'none', webkitUserSelect: 'none', webkitTouchCallout: 'none' })
    let held = false
    onLongPress(element, () => {}, {
      onMouseUp (_duration, _distance, isLong) {
        held = isLong
        if (isLong) void copy(element.textContent!.trim())
      },
    })
    // The tap that ends a long press opens nothing.
    element.addEventListener('click', tap => { if (held) tap.stopImmediatePropagation() }, true)
  },
}
