import { useIntervalFn } from '@vueuse/core'
import { computed, ref, watch } from 'vue'

/** One of the texts at a time, each for so many ms. Another list begins with its first. */
export function useRotation(texts: () => readonly string[], interval: number) {
  const turns = ref(0)
  const turning = useIntervalFn(() => turns.value++, interval, { immediate: false })

  watch(
    texts,
    list => {
      turns.value = 0
      if (list.length > 1) turning.resume()
      else turning.pause()
    },
    { immediate: true, flush: 'sync' },
  )

  return computed(() => texts()[turns.value % texts().length] ?? '')
}
