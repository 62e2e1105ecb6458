/*
 * Counts turns with a timer that runs only for two or more texts, and starts again at the first
 * text when the list changes.
 */
import { useIntervalFn } from '@vueuse/core'
import { computed, ref, watch } from 'vue'

/** Shows the texts one after another, each for `interval` ms. */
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

  // For an empty list the index is NaN, so the result is an empty string.
  return computed(() => texts()[turns.value % texts().length] ?? '')
}
