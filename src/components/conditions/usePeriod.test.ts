import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getInviteTimeList } from '@/common/text/timeRanges'
import { toast } from '@/kit/dialogs'
import { usePeriod } from './usePeriod'

/** The place of a preset, or a picked day. */
type Step = number | ['start' | 'end', string]

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2025-03-20T00:10') })
  toast.value = null
})
afterEach(() => vi.useRealTimers())

// prettier-ignore
test.each<[string, Step[], start: string, end: string, marked?: number, refusal?: string]>([
  ['all time', [], '', '', 0],
  ['a preset', [2], '2025-03-13', '2025-03-20', 2],
  ["a picked start with the preset's end", [2, ['start', '2025-01-05']], '2025-01-05', '2025-03-20'],
  ["a picked end with the preset's start", [2, ['end', '2025-03-13']], '2025-03-13', '2025-03-13'],
  ["an end before the preset's start", [2, ['end', '2025-03-12']], '', '2025-03-12'],
  ['a preset after picked days', [['start', '2025-01-05'], ['end', '2025-02-05'], 1], '2025-03-20', '2025-03-20', 1],
  ['today for both', [['start', '2025-03-20'], ['end', '2025-03-20']], '2025-03-20', '2025-03-20'],
  ['tomorrow', [2, ['end', '2025-03-21']], '2025-03-13', '2025-03-20', 2, '不能超过当前日期'],
  ['tomorrow over a picked day', [['start', '2025-01-05'], ['start', '2025-03-21']], '2025-01-05', '', undefined, '不能超过当前日期'],
  ['a start after the end', [['start', '2025-01-05'], ['end', '2025-02-05'], ['start', '2025-02-06']], '', '2025-02-05', undefined, '不能大于结束日期'],
  ['an end before the start', [['start', '2025-01-05'], ['end', '2025-01-04']], '2025-01-05', '', undefined, '不能小于开始日期'],
])('%s', (_, steps, start, end, marked = undefined, refusal = undefined) => {
  const period = usePeriod(getInviteTimeList())
  for (const step of steps) {
    if (typeof step === 'number') period.choose(step)
    else period.take(...step)
  }
  expect([period.range, period.marked, toast.value?.text]).toEqual([{ start, end }, marked, refusal])
})
