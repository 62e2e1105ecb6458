/*
 * Checks that each copied value keeps its own highlight time, by copying two values 800 ms apart
 * under fake timers.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import CopyValue from './CopyValue.vue'

vi.mock('@/kit/device/clipboard', () => ({ copyText: async () => true }))

test('a copied value is highlighted for a second, even if another one was copied just before', async () => {
  vi.useFakeTimers()
  const root = document.createElement('div')
  createApp(() => [1, 2].map(mark => h(CopyValue, { mark, copied: '甲' }))).mount(root)
  const lit = () => Array.from(root.children, value => value.classList.contains('bg-line'))
  const copyAt = async (index: number, wait: number) => {
    root.children[index].dispatchEvent(new Event('hold'))
    await vi.advanceTimersByTimeAsync(wait)
  }
  await copyAt(0, 800)
  await copyAt(1, 800)
  // At 1600 ms, the first highlight has ended at 1000, and the second, begun at 800, lasts until
  // 1800. At 1900 both are off.
  expect(lit()).toEqual([false, true])
  await vi.advanceTimersByTimeAsync(300)
  expect(lit()).toEqual([false, false])
})
