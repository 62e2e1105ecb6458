import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { SETTLING } from './monitoringChange'
import { useMonitoring } from './useMonitoring'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(async () => ({ ok: true })) }))

test('an enterprise that the user monitors shows as monitored in all lists until a later response says otherwise', async () => {
  const [results, profile] = [useMonitoring(), useMonitoring()]
  const before = performance.now()
  expect(await profile.start('a')).toBe(true)
  expect(results.isOn('a', 0)).toBe(true)
  results.learn([{ pid: 'a', concern: 0 }], before)
  expect(results.isOn('a', 0)).toBe(true)
  results.learn([{ pid: 'a', concern: '0' }], performance.now() + SETTLING) // The server may send a text.
  expect(profile.isOn('a', 1)).toBe(false)
})

test('a refused request to monitor changes nothing, and a second tap in the meantime sends nothing', async () => {
  vi.mocked(ask).mockClear().mockResolvedValueOnce({ ok: false, code: '1001' })
  const { start, isOn } = useMonitoring()
  expect(await Promise.all([start('b'), start('b')])).toEqual([false, false])
  expect(ask).toHaveBeenCalledTimes(1)
  expect(isOn('b', 0)).toBe(false)
})
