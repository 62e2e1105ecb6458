import dayjs, { type Dayjs } from 'dayjs'

/** One option of a time filter. An empty date means that there is no limit on that side. */
export interface DatePreset {
  label: string
  stratDate: string
  endDate: string
}

/**
 * An option's label, first day and last day. "0d", "6d", "1M" and "3y" count back from today, "year" is 1 January of
 * this year, and "" means no limit on that side. Without a `to` the last day is today.
 */
export type PresetRow = readonly [label: string, from: string, to?: string]

function countBack(today: Dayjs, back: string, lastDay: boolean) {
  if (!back) return ''
  if (back === 'year') return today.format('YYYY-01-01')
  const unit = back.slice(-1) as 'd' | 'M' | 'y'
  const day = today.subtract(parseInt(back), unit)
  const lost = unit === 'd' || lastDay ? 0 : today.date() - day.date()
  return day.add(lost, 'day').format('YYYY-MM-DD')
}

/**
 * The options of a time filter. One month before 31 March would be 31 February, which doesn't exist. It becomes 3
 * March, as in JavaScript's `Date`, or with `lastDay` the last day of February.
 */
export function datePresets(
  rows: readonly PresetRow[],
  { today = new Date(), lastDay = false }: { today?: Date | string; lastDay?: boolean } = {},
) {
  const date = (back: string) => countBack(dayjs(today), back, lastDay)
  return rows.map<DatePreset>(([label, from, to = '0d']) => ({ label, stratDate: date(from), endDate: date(to) }))
}

/** The first and last day of a preset. They are worked out at each access, as a panel may stay open past midnight. */
export const presetRange = (row: PresetRow, rules?: { lastDay?: boolean }) => ({
  get start() {
    return datePresets([row], rules)[0].stratDate
  },
  get end() {
    return datePresets([row], rules)[0].endDate
  },
})

export const refusals = { future: '不能超过当前日期', start: '不能大于结束日期', end: '不能小于开始日期' }

/** The message for a refused day; empty if the day is accepted. `texts` replaces some of the default `refusals`. */
export function refuseDay(
  range: { start?: string; end?: string },
  picked: 'start' | 'end',
  texts: Partial<typeof refusals> = {},
) {
  const { start, end } = range
  const say = { ...refusals, ...texts }
  if (range[picked] && dayjs(range[picked]).isAfter(dayjs(), 'day')) return say.future
  return start && end && dayjs(end).isBefore(start, 'day') ? say[picked] : ''
}
