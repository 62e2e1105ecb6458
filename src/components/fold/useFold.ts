import { ref, type Ref } from 'vue'

/**
 * Lets the user unfold and fold a long content. After folding, the page scrolls back to the content: the user may have
 * read far down, and would otherwise see what comes after it.
 */
export function useFold(box: Readonly<Ref<HTMLElement | null>>) {
  const open = ref(false)

  function toggle() {
    open.value = !open.value
    if (!open.value) requestAnimationFrame(() => box.value?.scrollIntoView({ block: 'nearest' }))
  }

  return { open, toggle }
}
