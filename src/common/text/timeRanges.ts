import { datePresets, type PresetRow } from './dateChoices'

/** One option of a time filter. An option without a limit, such as "不限", has two empty dates. */
export interface TimeRangePreset {
  name: string
  stratDate: string
  endDate: string
  isSel: boolean
}

const timeRanges = (rows: readonly PresetRow[]): TimeRangePreset[] =>
  datePresets(rows).map(({ label, ...range }) => ({ name: label, ...range, isSel: false }))

const allTime: PresetRow = ['不限', '', '']

/** The options of a filter by the age of enterprises. */
// prettier-ignore
export const agePresets: PresetRow[] = [['1年内', '1y'], ['1-3年', '3y', '1y'], ['3-5年', '5y', '3y'], ['5-10年', '10y', '5y'], ['10年以上', '', '10y']]
export const getTimeList = () => timeRanges([allTime, ...agePresets])

// prettier-ignore
export const recentPresets: PresetRow[] = [['近7天', '7d'], ['近30天', '30d'], ['近3个月', '3M'], ['近半年', '6M'], ['近1年', '1y']]
export const getRecentTimeList = () => timeRanges([allTime, ...recentPresets])

// prettier-ignore
export const invitePresets: PresetRow[] = [['全部时间', '', ''], ['今天', '0d'], ['近7天', '7d'], ['近30天', '30d']]

export const getInviteTimeList = () => timeRanges(invitePresets)
