import dayjs, { type Dayjs } from 'dayjs'

/** One option of a time filter; an empty date is open. */
export interface DatePreset {
  label: string
  stratDate: string
  endDate: string
}

/**
 * Label, first and last day: "" is open, "0d", "6d", "1M" and "3y" count back from today, "year" is its 1 January.
 * The last day is today unless given.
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
 * The options of a time filter. A day that the earlier month lacks runs on into the next one
 * (31 March less a month is 3 March), or with `lastDay` stops at the month's last day.
 */
export function datePresets(
  rows: readonly PresetRow[],
  { today = new Date(), lastDay = false }: { today?: Date | string; lastDay?: boolean } = {},
) {
  const date = (back: string) => countBack(dayjs(today), back, lastDay)
  return rows.map<DatePreset>(([label, from, to = '0d']) => ({ label, stratDate: date(from), endDate: date(to) }))
}

/** The days of a preset, worked out whenever they are read: a panel may stay open over midnight. */
export const presetRange = (row: PresetRow, rules?: { lastDay?: boolean }) => ({
  get start() {
    return datePresets([row], rules)[0].stratDate
  },
  get end() {
    return datePresets([row], rules)[0].endDate
  },
})

export const refusals = { future: '不能超过当前日期', start: '不能大于结束日期', end: '不能小于开始日期' }

/** Why a picked day can't be taken, empty when it can. `start` and `end` are the texts for a day on the wrong side of the other. */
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
