import { onMounted, ref } from 'vue'
import { afterPaint } from '@/kit/paint'

/** True once the component's first frame is on the screen. What lies below the screen waits for it, so that the rest shows at once. */
export function useDrawn() {
  const drawn = ref(false)
  onMounted(async () => {
    await afterPaint()
    drawn.value = true
  })
  return drawn
}
