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
  ['in front', false, ['change', 999], []],
  ['in front, a second later', false, ['change', 1000], [true]],
  ['in front, after the last of two changes', false, ['change', 600, 'change', 1000], [true]],
  ['shown before the server has followed', false, ['cover', 'change', 300, 'show', 700], [true]],
  ['shown later', false, ['cover', 'change', 2000, 'show'], [true]],
  ['shown without a change', false, ['cover', 'show'], []],
  ['asking at every show', true, ['cover', 'show', 'cover', 'change', 300, 'show', 700, 'cover', 'show'], [false, false, true, false]],
])('a page %s (%s) reloads as it should after %j', (_, everyShow, steps, reloads) => {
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
