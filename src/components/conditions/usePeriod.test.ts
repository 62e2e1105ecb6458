/*
 * Plays sequences of taps on `usePeriod` under different rule sets and checks the range, the
 * title, the marked preset, the refusal text and how often the filter is applied. `play` turns
 * each step into a call on the period and returns the period with the number of `onApply` calls.
 * The clock is fixed and the shared `toast` emptied before each test, because the expected days
 * and refusals depend on both.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as panels from '@/filter/periods'
import { toast } from '@/kit/dialogs'
import { usePeriod } from './usePeriod'

/**
 * One tap of the user. A number taps the preset with this index. A pair picks a day, or clears the box if the text is
 * empty. A word taps a button.
 */
type Step = number | [panels.Bound, string] | 'confirm' | 'reset' | 'drop'

/**
 * Calls `usePeriod` anew for each sequence and runs the steps in order, since a later tap can
 * depend on an earlier one. `asked` is counted after the last step.
 */
function play(rules: panels.PeriodRules, steps: Step[]) {
  const onApply = vi.fn()
  const period = usePeriod(rules, onApply)
  for (const step of steps) {
    // The type is tested, not the truthiness, because 0 is the index of a preset. A pair with a
    // day goes to `take`, while `['start', '']` becomes `clear('start')`.
    if (typeof step === 'number') period.choose(step)
    else if (typeof step === 'string') period[step]()
    else if (step[1]) period.take(...step)
    else period.clear(step[0])
  }
  return { period, asked: onApply.mock.calls.length }
}

beforeEach(() => {
  // Today is 2025-03-20 in local time. Ten minutes past midnight, the UTC date is still the day
  // before in time zones ahead of UTC, so days derived from UTC would come out wrong there.
  vi.useFakeTimers({ now: new Date('2025-03-20T00:10') })
  // A refusal left over from an earlier test would otherwise be read as the refusal of this one.
  // With null, `toast.value?.text` is undefined, as rows without a refusal expect.
  toast.value = null
})
// Gives the real clock back, so that the fixed date doesn't outlast the test.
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
])('the period of the invitations: %s', (_, steps, start, end, marked = undefined, refusal = undefined) => {
  // Each row gets its `confirm` here, so the table lists just the taps before it, and the range
  // compared is the confirmed one.
  const { period } = play(panels.invitationPeriod, [...steps, 'confirm'])
  expect([period.range, period.marked, toast.value?.text]).toEqual([{ start, end }, marked, refusal])
})

/**
 * The rule sets differ in more than their refusals: "近30天" starts on 02-19 in `tabPeriod`, which
 * makes 30 days with today, but on 02-20 in `collectionPeriod`, which goes back one month.
 */
const { tabPeriod, subjectPeriod, centrePeriod, collectionPeriod, monitoredPeriod, overviewPeriod } = panels
/**
 * An empty day has to stay empty, because `play` reads it as clearing the box. The bare prefix
 * `2025-` would be truthy and go to `take` as if it were a day.
 */
const from = (day: string): Step => ['start', day && `2025-${day}`]
const to = (day: string): Step => ['end', day && `2025-${day}`]
/**
 * A rule set made for the last row of the table. There the preset applies once and the picked
 * start once more, which makes 2 calls, and the end of the preset gives way to an open end.
 */
const eachDay = { ...collectionPeriod, refuse: undefined, atOnce: 'day', unpickedIsOpen: true } as const

// prettier-ignore
test.each<[string, panels.PeriodRules, Step[], asked: number, days: string, title: string, marked?: number, refusal?: string]>([
  ['in the tab "动态" no preset is marked at first', tabPeriod, [], 0, '/', ''],
  ['in the tab "动态" a preset filters at once', tabPeriod, [3], 1, '02-19/03-20', '近30天', 3],
  ['in the tab "动态" two picked days wait for "确定"', tabPeriod, [from('01-05'), to('01-06')], 0, '/', ''],
  ['in the tab "动态" two picked days filter after "确定"', tabPeriod, [from('01-05'), to('01-06'), 'confirm'], 1, '01-05/01-06', '01-05至01-06'],
  ["an end can't be picked before the start", tabPeriod, [2, to('03-19')], 1, '03-14/03-20', '近7天', 2, '结束时间需大于开始时间'],
  ['"确定" is refused without an end', tabPeriod, [from('01-05'), 'confirm'], 0, '/', '', undefined, '请选择结束时间'],
  ['"确定" is refused without a start', tabPeriod, [from('01-05'), to('01-06'), from(''), 'confirm'], 0, '/', '', undefined, '请选择开始时间'],
  ['for one enterprise or person the second picked day filters at once', subjectPeriod, [from('01-05'), to('01-05')], 1, '01-05/01-05', '01-05至01-05'],
  ['a start after the end', subjectPeriod, [from('01-05'), to('01-06'), from('01-07')], 1, '01-05/01-06', '01-05至01-06', undefined, '开始时间需小于结束时间'],
  ['clearing the picked day brings back the preset', subjectPeriod, [1, from('01-05'), from(''), 'confirm'], 2, '03-20/03-20', '今天', 1],
  ['a reset in the monitoring centre marks "全部时间"', centrePeriod, [2, 'reset'], 2, '/', '', 0],
  ['"全部时间" is the title only if the user has chosen it', centrePeriod, [0], 1, '/', '全部时间', 0],
  ['in the collection "确定" also makes "全部时间" the title after a reset', collectionPeriod, ['reset', 'confirm'], 2, '/', '全部时间', 0],
  ['in the collection "近30天" goes back one month', collectionPeriod, [3], 1, '02-20/03-20', '近30天', 3],
  ['in the collection an end before the start of the preset is refused', collectionPeriod, [1, to('03-19')], 1, '03-20/03-20', '今天', 1, '不能小于开始日期'],
  ['in the collection a cleared start leaves the period without a start', collectionPeriod, [1, from('03-01'), from(''), 'confirm'], 2, '/03-20', '-03-20'],
  ['in the list of monitored subjects the end can be picked first', monitoredPeriod, [to('01-06'), from('01-07')], 0, '/', '', undefined, '结束时间需大于开始时间'],
  ['in the overview a choice can be dropped before "确定"', overviewPeriod, [2, 'drop'], 0, '03-14/03-20', '', 1],
  ['in the overview a start more than 90 days ago is refused', overviewPeriod, [['start', '2024-12-20'], ['start', '2024-12-19'], 'confirm'], 1, '2024-12-20/03-20', '2024-12-20-03-20', undefined, '请选择近三个月时间'],
  ['in the overview "确定" is refused without a start', overviewPeriod, [to('03-01'), 'confirm'], 0, '03-14/03-20', '', undefined, '请完善时间'],
  ['in the clue feed the preset stays marked while only one day is picked', panels.clueFeedPeriod, [2, from('01-05')], 1, '03-14/03-20', '近7天', 2],
  ['in the clue feed the second picked day replaces the preset', panels.clueFeedPeriod, [2, to('01-06'), from('01-05')], 2, '01-05/01-06', '01-05-01-06'],
  ['in the list of parties with monitored clues a single picked day filters at once', panels.watchListPeriod, [2, from('01-05'), to('01-04')], 2, '01-05/', '01-05-', undefined, '结束时间需大于开始时间'],
  ['a single picked day leaves the other side open with `unpickedIsOpen`', eachDay, [2, from('01-05')], 2, '01-05/', '01-05-'],
])('%s', (_, rules, steps, count, days, title, marked = undefined, refusal = undefined) => {
  const { period, asked } = play(rules, steps)
  // Drops the current year to keep the rows short. A day of another year keeps its year, as in
  // `2024-12-20/03-20`, and a period open on both sides shows as `/`.
  const shown = [`${period.range.start}/${period.range.end}`, period.title].map(text => text.replaceAll('2025-', ''))
  // The toast holds the refusal of a tap even if a later `confirm` succeeds. Example: 2024-12-20
  // is exactly 90 days before today and is taken, 2024-12-19 is refused, and `confirm` then
  // applies the earlier pick.
  expect([asked, ...shown, period.marked, toast.value?.text]).toEqual([count, days, title, marked, refusal])
})

test('a stored range of "今天" moves on with the date', () => {
  const { range } = play(tabPeriod, [1]).period
  expect(range.start).toBe('2025-03-20')
  // Moves the date without firing timers, so the new days can't come from a scheduled update.
  vi.setSystemTime('2025-03-22T08:00')
  // This is the same `range` object as before, so its days must be worked out when they are read.
  // Turning it into JSON reads both bounds and gives the new date for each.
  expect(JSON.stringify(range)).toBe('{"start":"2025-03-22","end":"2025-03-22"}')
})
