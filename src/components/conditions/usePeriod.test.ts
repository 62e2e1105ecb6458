import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as panels from '@/filter/periods'
import { toast } from '@/kit/dialogs'
import { usePeriod } from './usePeriod'

/**
 * One tap of the user. A number taps the preset with this index. A pair picks a day, or clears the box if the text is
 * empty. A word taps a button.
 */
type Step = number | [panels.Bound, string] | 'confirm' | 'reset' | 'drop'

function play(rules: panels.PeriodRules, steps: Step[]) {
  const onApply = vi.fn()
  const period = usePeriod(rules, onApply)
  for (const step of steps) {
    if (typeof step === 'number') period.choose(step)
    else if (typeof step === 'string') period[step]()
    else if (step[1]) period.take(...step)
    else period.clear(step[0])
  }
  return { period, asked: onApply.mock.calls.length }
}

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
])('invitations: %s', (_, steps, start, end, marked = undefined, refusal = undefined) => {
  const { period } = play(panels.invitationPeriod, [...steps, 'confirm'])
  expect([period.range, period.marked, toast.value?.text]).toEqual([{ start, end }, marked, refusal])
})

const { tabPeriod, subjectPeriod, centrePeriod, collectionPeriod, monitoredPeriod, overviewPeriod } = panels
const from = (day: string): Step => ['start', day && `2025-${day}`]
const to = (day: string): Step => ['end', day && `2025-${day}`]
const eachDay = { ...collectionPeriod, refuse: undefined, atOnce: 'day', unpickedIsOpen: true } as const

// prettier-ignore
test.each<[string, panels.PeriodRules, Step[], asked: number, days: string, title: string, marked?: number, refusal?: string]>([
  ['the tab marks nothing at first', tabPeriod, [], 0, '/', ''],
  ['its presets ask at once', tabPeriod, [3], 1, '02-19/03-20', '近30天', 3],
  ['its days wait', tabPeriod, [from('01-05'), to('01-06')], 0, '/', ''],
  ['until they are confirmed', tabPeriod, [from('01-05'), to('01-06'), 'confirm'], 1, '01-05/01-06', '01-05至01-06'],
  ['an end before any start', tabPeriod, [2, to('03-19')], 1, '03-14/03-20', '近7天', 2, '结束时间需大于开始时间'],
  ['a start alone', tabPeriod, [from('01-05'), 'confirm'], 0, '/', '', undefined, '请选择结束时间'],
  ['an end alone', tabPeriod, [from('01-05'), to('01-06'), from(''), 'confirm'], 0, '/', '', undefined, '请选择开始时间'],
  ["a subject's second day asks", subjectPeriod, [from('01-05'), to('01-05')], 1, '01-05/01-05', '01-05至01-05'],
  ['a start after the end', subjectPeriod, [from('01-05'), to('01-06'), from('01-07')], 1, '01-05/01-06', '01-05至01-06', undefined, '开始时间需小于结束时间'],
  ['cleared days give the preset back', subjectPeriod, [1, from('01-05'), from(''), 'confirm'], 2, '03-20/03-20', '今天', 1],
  ['a reset in the centre', centrePeriod, [2, 'reset'], 2, '/', '', 0],
  ['all time is no reset', centrePeriod, [0], 1, '/', '全部时间', 0],
  ['a confirmed panel names all time in the collection', collectionPeriod, ['reset', 'confirm'], 2, '/', '全部时间', 0],
  ["the collection's month", collectionPeriod, [3], 1, '02-20/03-20', '近30天', 3],
  ["an end before its preset's start", collectionPeriod, [1, to('03-19')], 1, '03-20/03-20', '今天', 1, '不能小于开始日期'],
  ['a cleared start stays open', collectionPeriod, [1, from('03-01'), from(''), 'confirm'], 2, '/03-20', '-03-20'],
  ['among the monitored an end may come first', monitoredPeriod, [to('01-06'), from('01-07')], 0, '/', '', undefined, '结束时间需大于开始时间'],
  ['the overview forgets what was not confirmed', overviewPeriod, [2, 'drop'], 0, '03-14/03-20', '', 1],
  ['it goes back 90 days', overviewPeriod, [['start', '2024-12-20'], ['start', '2024-12-19'], 'confirm'], 1, '2024-12-20/03-20', '2024-12-20-03-20', undefined, '请选择近三个月时间'],
  ['and needs both bounds', overviewPeriod, [to('03-01'), 'confirm'], 0, '03-14/03-20', '', undefined, '请完善时间'],
  ['one day leaves the preset of the clue feed marked', panels.clueFeedPeriod, [2, from('01-05')], 1, '03-14/03-20', '近7天', 2],
  ['the second takes its place', panels.clueFeedPeriod, [2, to('01-06'), from('01-05')], 2, '01-05/01-06', '01-05-01-06'],
  ['among the watched one day filters alone', panels.watchListPeriod, [2, from('01-05'), to('01-04')], 2, '01-05/', '01-05-', undefined, '结束时间需大于开始时间'],
  ['a single day that asks', eachDay, [2, from('01-05')], 2, '01-05/', '01-05-'],
])('%s', (_, rules, steps, count, days, title, marked = undefined, refusal = undefined) => {
  const { period, asked } = play(rules, steps)
  const shown = [`${period.range.start}/${period.range.end}`, period.title].map(text => text.replaceAll('2025-', ''))
  expect([asked, ...shown, period.marked, toast.value?.text]).toEqual([count, days, title, marked, refusal])
})

test('"今天" is the day on which it is read, also by who keeps it', () => {
  const { range } = play(tabPeriod, [1]).period
  expect(range.start).toBe('2025-03-20')
  vi.setSystemTime('2025-03-22T08:00')
  expect(JSON.stringify(range)).toBe('{"start":"2025-03-22","end":"2025-03-22"}')
})
