import { useIntervalFn } from '@vueuse/core'
import { computed, ref } from 'vue'

export type Countdown = ReturnType<typeof useCountdown>

/** The seconds until a new SMS code may be asked for. It runs by its end time, so that a phone asleep loses none. */
export function useCountdown(seconds = 60) {
  const end = ref(0)
  const now = ref(0)
  const left = computed(() => Math.max(0, Math.ceil((end.value - now.value) / 1000)))
  const ticks = useIntervalFn(
    () => {
      now.value = Date.now()
      if (!left.value) ticks.pause()
    },
    1000,
    { immediate: false },
  )

  function start() {
    now.value = Date.now()
    end.value = now.value + seconds * 1000
    ticks.resume()
  }

  function stop() {
    end.value = 0
    ticks.pause()
  }

  return { left, start, stop }
}
