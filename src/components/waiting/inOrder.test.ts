/*
 * Changes the states of hand-made answers and checks after each change which parts may be drawn.
 * The watchers in `useTurns` run synchronously, so no test has to wait for a flush.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shallowReactive } from 'vue'
import type { Answered } from '@/components/records/useAnswer'
import { inOrder, useTurns } from './inOrder'

/**
 * The answers have to be reactive to trigger these watchers, and the type drops `readonly` so that
 * the tests can set `state`.
 */
const newAnswer = () => shallowReactive({ state: 'loading' } as { -readonly [Key in keyof Answered]: Answered[Key] })

beforeEach(() => {
  vi.useFakeTimers()
  document.documentElement.style.setProperty('--patience', '1s')
})
afterEach(() => vi.useRealTimers())

test('rows wait for the sum above them, but stay visible while only the sum is reloaded', () => {
  const [sum, answer] = [newAnswer(), newAnswer()]
  const { rows } = inOrder({ sum, rows: answer })
  answer.state = 'ready'
  expect(rows.state).toBe('loading')
  sum.state = 'failed'
  expect(rows.state).toBe('ready')
  sum.state = 'loading'
  expect(rows.state).toBe('ready')
  sum.state = 'ready'

  // Now the rows are loading too, which takes their turn away. When they are ready again, they
  // have to wait for the sum like the first time.
  answer.state = sum.state = 'loading'
  answer.state = 'ready'
  expect(rows.state).toBe('loading')
})

test('a section that has loaded waits at most a second for those above it, and later sections show at once', () => {
  const answers = [newAnswer(), newAnswer(), newAnswer()]
  const turns = useTurns(...answers)
  const shown = () => turns.flatMap(({ value }, index) => (value ? [index] : []))
  vi.advanceTimersByTime(900)
  answers[1].state = 'ready'
  // The wait began when the section had loaded, at 900 ms, and not at the start. After 990 ms more
  // it is still 10 ms short of a second.
  vi.advanceTimersByTime(990)
  expect(shown()).toEqual([0])
  vi.advanceTimersByTime(20)
  expect(shown()).toEqual([0, 1])
  // The timeout of the section before has ended the patience for all, so this one gets no wait of
  // its own although the first is still loading.
  answers[2].state = 'ready'
  expect(shown()).toEqual([0, 1, 2])
  answers[0].state = 'ready'
  expect(shown()).toEqual([0, 1, 2])
})
