import { onMounted, ref } from 'vue'
import { afterPaint } from '@/kit/paint'

/** True once the component's first frame is on the screen. To speed it up, draw what is below the fold only then. */
export function useDrawn() {
  const drawn = ref(false)
  onMounted(async () => {
    await afterPaint()
    drawn.value = true
  })
  return drawn
}
