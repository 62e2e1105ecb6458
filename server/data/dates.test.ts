/*
 * Checks under a faked clock and time zone that `daysAgo` and `daysSince` are inverse for whole
 * days, also when the clocks change.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { daysAgo, daysSince } from './dates.ts'

// Otherwise the faked clock and zone would leak into the next case.
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// The dates belong to -1, 0, 0.9, 1, 1.1 and 365 days ago; fractions are rounded down.
test.each([
  ['Asia/Shanghai', '2027-01-01', ['2027-01-02', '2027-01-01', '2027-01-01', '2026-12-31', '2026-12-31', '2026-01-01']],
  // Today has 23 hours in the first of these two cases, and 25 in the second.
  [
    'America/Los_Angeles',
    '2027-03-14',
    ['2027-03-15', '2027-03-14', '2027-03-14', '2027-03-13', '2027-03-13', '2026-03-14'],
  ],
  [
    'America/Los_Angeles',
    '2026-11-01',
    ['2026-11-02', '2026-11-01', '2026-11-01', '2026-10-31', '2026-10-31', '2025-11-01'],
  ],
])("in the time zone %s the sample's dates stay the same at any time of %s", (zone, today, dates) => {
  vi.stubEnv('TZ', zone)
  for (const time of ['00:00', '00:40', '04:10', '11:59', '20:00', '23:20', '23:59']) {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${today}T${time}`) })
    expect([-1, 0, 0.9, 1, 1.1, 365].map(daysAgo), time).toEqual(dates)
    expect(dates.map(daysSince), time).toEqual([-1, 0, 0, 1, 1, 365])
  }
})
