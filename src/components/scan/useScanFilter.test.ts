/*
 * Checks when the scan filter asks for a new list, and with which days. Each case builds its own
 * filter around a mocked `reload`, runs some steps on it and compares the outcome. The clock is
 * faked, because presets are computed from the current day.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { levelSection, periods } from '@/filter/scan'
import { useScanFilter } from './useScanFilter'

const levels = levelSection()
const [, month] = periods.year
type Filter = ReturnType<typeof useScanFilter>

// On this day the preset gives 2025-02-20 to 2025-03-20. The late hour lets the last test pass
// midnight by moving on 20 minutes.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2025-03-20T23:50') }))
afterEach(() => void vi.useRealTimers())

const pickStart = (filter: Filter) => void filter.take('start', '2025-01-05')
const chooseLevel = (filter: Filter) => filter.choose(levels, levels.options[0])
const choosePreset = (filter: Filter) => filter.choosePreset(month)
const confirm = (filter: Filter) => filter.confirm()

// prettier-ignore
test.each<[string, boolean, ((filter: Filter) => void)[], asked: number, days: string, isLit: boolean]>([
  ["a single picked day doesn't filter at once", false, [pickStart], 0, '/', false],
  ['a single picked day filters together with the next choice', false, [pickStart, chooseLevel], 1, '2025-01-05/', true],
  ["with `daysWait` a single picked day doesn't filter together with the next choice", true, [pickStart, chooseLevel], 1, '/', true],
  ['with `daysWait` a single picked day filters after "确定"', true, [pickStart, chooseLevel, confirm], 2, '2025-01-05/', true],
  ['a picked start keeps the end of the preset', false, [choosePreset, pickStart], 2, '2025-01-05/2025-03-20', true],
  ['with `daysWait` the preset filters until the picked day is confirmed', true, [choosePreset, pickStart], 1, '2025-02-20/2025-03-20', true],
  ["with `daysWait` a confirmed start doesn't keep the end of the preset", true, [choosePreset, pickStart, confirm], 2, '2025-01-05/', true],
])('%s', (_, daysWait, steps, asked, days, isLit) => {
  const reload = vi.fn()
  const filter = useScanFilter({ riskLevel: '' }, reload, { daysWait })
  for (const step of steps) step(filter)
  const { startTime, endTime } = filter.fields
  // Example with `daysWait`: the preset asks once, the picked day changes only `choice`, and
  // `confirm` applies it and asks again, which makes 2.
  expect([reload.mock.calls.length, `${startTime}/${endTime}`, filter.filters]).toEqual([asked, days, isLit])
})

test.each([true, false])(
  'a single picked day that was not confirmed is gone when the panel opens again (daysWait: %s)',
  daysWait => {
    const filter = useScanFilter({ riskLevel: '' }, vi.fn(), { daysWait })
    // This is the choice before the panel opens. The second opening must bring it back from the
    // applied filter.
    const inForce = filter.choice
    filter.toggle()
    pickStart(filter)
    filter.toggle()
    filter.toggle()
    expect(filter.choice).toEqual(inForce)
  },
)

test('a preset ends today, also after midnight', () => {
  const reload = vi.fn()
  const filter = useScanFilter({ riskLevel: '' }, reload)
  choosePreset(filter)
  vi.setSystemTime(new Date('2025-03-21T00:10'))
  expect(filter.fields).toMatchObject({ startTime: '2025-02-21', endTime: '2025-03-21' })
  // The filter compares the new request with the last one sent. The days have moved on since then,
  // so it asks again.
  choosePreset(filter)
  expect(reload).toHaveBeenCalledTimes(2)
})
