import { beforeEach, expect, test, vi } from 'vitest'
import { stack } from '@/kit/stack'
import { drawInPage } from '@/kit/testing'
import { onMonitoringChange, tellMonitoringChange } from './monitoringChange'

beforeEach(() => {
  vi.useFakeTimers()
  return () => vi.useRealTimers()
})

// prettier-ignore
test.each([
  ['in front, less than a second after a change', false, ['change', 999], []],
  ['in front, a second after a change', false, ['change', 1000], [true]],
  ['in front, a second after the last of two changes', false, ['change', 600, 'change', 1000], [true]],
  ['shown again less than a second after a change', false, ['cover', 'change', 300, 'show', 700], [true]],
  ['shown again two seconds after a change', false, ['cover', 'change', 2000, 'show'], [true]],
  ['shown again without a change', false, ['cover', 'show'], []],
  ['that reloads whenever it is shown', true, ['cover', 'show', 'cover', 'change', 300, 'show', 700, 'cover', 'show'], [false, false, true, false]],
])('a page %s (everyShow: %s) reloads at the right times after %j', (_, everyShow, steps, reloads) => {
  const reload = vi.fn()
  const { page } = drawInPage({ setup: () => onMonitoringChange(reload, { everyShow }), render: () => null })
  stack.value = [page]
  for (const step of steps) {
    if (typeof step === 'number') vi.advanceTimersByTime(step)
    else if (step === 'change') tellMonitoringChange()
    else if (step === 'cover') stack.value = []
    else {
      stack.value = [page]
      for (const run of page.hooks.show) run()
    }
  }
  expect(reload.mock.calls).toEqual(reloads.map(changed => [changed]))
})
