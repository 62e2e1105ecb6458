import { onMounted, ref } from 'vue'

/** True once the component's first frame is on the screen. What lies below the screen waits for it, so that the rest shows at once. */
export function useDrawn() {
  const drawn = ref(false)
  onMounted(() =>
    requestAnimationFrame(() =>
      setTimeout(() => {
        drawn.value = true
      }),
    ),
  )
  return drawn
}
