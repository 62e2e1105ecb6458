import { ref, type Ref } from 'vue'

/** Whether a folded content is open. Folding a long one brings its place back in sight. */
export function useFold(box: Readonly<Ref<HTMLElement | null>>) {
  const open = ref(false)

  function toggle() {
    open.value = !open.value
    if (!open.value) requestAnimationFrame(() => box.value?.scrollIntoView({ block: 'nearest' }))
  }

  return { open, toggle }
}
