import { onClickOutside } from '@vueuse/core'
import { ref, useTemplateRef } from 'vue'
import { closeOnBack } from '@/components/popups/closeOnBack'
import { lockPage } from '@/components/popups/lockPage'

/** A panel that opens below the page's head. A tap outside the element with the ref "panel" closes it. */
export function useDropPanel() {
  const isOpen = ref(false)
  const close = () => void (isOpen.value = false)
  onClickOutside(useTemplateRef<HTMLElement>('panel'), close)
  closeOnBack(() => isOpen.value, close)
  lockPage(() => isOpen.value)
  return { isOpen, close }
}
