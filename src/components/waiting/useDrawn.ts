import { onMounted, ref } from 'vue'
import { afterPaint } from '@/kit/paint'

/** True once the component's first frame is on the screen. Content further down can be drawn after that. */
export function useDrawn() {
  const drawn = ref(false)
  onMounted(async () => {
    await afterPaint()
    drawn.value = true
  })
  return drawn
}
