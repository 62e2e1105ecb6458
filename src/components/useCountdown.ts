import { useIntervalFn } from '@vueuse/core'
import { computed, ref } from 'vue'

export type Countdown = ReturnType<typeof useCountdown>

/**
 * The seconds until the user can request a new SMS code. They are counted by the clock, because timers stop while a
 * phone sleeps.
 */
export function useCountdown(seconds = 60) {
  const rest = ref(0)
  const left = computed(() => Math.max(0, Math.ceil(rest.value / 1000)))
  let last = 0
  const ticks = useIntervalFn(
    () => {
      const passed = Date.now() - last
      last += passed
      rest.value -= passed < 0 ? 1000 : passed // The clock was set back.
      if (!left.value) ticks.pause()
    },
    1000,
    { immediate: false },
  )

  function start() {
    last = Date.now()
    rest.value = seconds * 1000
    ticks.resume()
  }

  function stop() {
    rest.value = 0
    ticks.pause()
  }

  return { left, start, stop }
}
