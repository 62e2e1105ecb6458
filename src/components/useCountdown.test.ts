/*
 * Runs the countdown on fake timers, so that the clock and the timers can be moved apart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useCountdown } from './useCountdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['once a second', 0, 59],
  ['on while the phone sleeps', 20_000, 39],
  ['on when the clock is set back', -3_600_000, 59],
])('a countdown runs %s', (_, jump, left) => {
  const countdown = useCountdown()
  countdown.start()
  // This moves the clock but fires no timer. With a jump of 20 s, the next tick finds 21 s passed:
  // 60 - 21 = 39.
  vi.setSystemTime(Date.now() + jump)
  vi.advanceTimersByTime(1000)
  expect(countdown.left.value).toBe(left)
  vi.advanceTimersByTime(1000)
  expect(countdown.left.value).toBe(left - 1)
})
