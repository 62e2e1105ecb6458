import { ref, type Ref } from 'vue'

/**
 * Whether folded content is open. After folding, the page scrolls back to the content, as a long text may have filled
 * the screen.
 */
export function useFold(box: Readonly<Ref<HTMLElement | null>>) {
  const open = ref(false)

  function toggle() {
    open.value = !open.value
    if (!open.value) requestAnimationFrame(() => box.value?.scrollIntoView({ block: 'nearest' }))
  }

  return { open, toggle }
}
