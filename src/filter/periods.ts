// The rules of the panels in which users choose a period. Days are "YYYY-MM-DD". An empty day means that there is no
// limit on that side.
import dayjs from 'dayjs'
import { invitePresets } from '@/common/text/timeRanges'
import { refusals, refuseDay, type PresetRow } from '@/common/text/dateChoices'

export type Bound = 'start' | 'end'
export type Days = Record<Bound, string>

/**
 * Checks a day that the user has picked. Returns a message if the day is refused, otherwise an empty text.
 *
 * Example: the user has chosen the preset "近7天" (the last 7 days), and now picks another start. `picked` has only this
 * start. `range` also has the end of the preset.
 */
type Refusal = (bound: Bound, picked: Days, range: Days) => string

export interface PeriodRules {
  presets: readonly PresetRow[]
  /** Whether one month before 31 March is the last day of February, not 3 March. See `datePresets`. */
  lastDay?: boolean
  /**
   * The index of the preset that is marked at first and after a reset. By default it is the first one; null marks none.
   */
  first?: number | null
  /** The index of the preset that a reset marks, if it isn't `first`. */
  afterReset?: number
  /**
   * When the list is filtered at once, without a tap on "确定".
   * - "nothing": never. This is the default.
   * - "preset": after a tap on a preset.
   * - "pair": after a tap on a preset, and when the user has picked both days.
   * - "day": after a tap on a preset, and after each picked day.
   */
  atOnce?: 'nothing' | 'preset' | 'pair' | 'day'
  /**
   * Checks a picked day. By default, a day in the future is refused, and also a start after the picked end or an end
   * before the picked start.
   */
  refuse?: Refusal
  /**
   * The filter has a box for the start and a box for the end. When a picked day is refused, its box keeps the old day.
   * If this function returns true, the box becomes empty instead. `refusal` is the message that the user sees.
   */
  emptiesBox?: (refusal: string) => boolean
  /** Returns a message if a day is missing when the user taps "确定", otherwise an empty text. */
  lacks?: (picked: Days, range: Days) => string
  /**
   * The user chooses the preset "近7天" and then picks only a start. If this is set, the period then has no end. By
   * default, it ends on the last day of the preset.
   */
  unpickedIsOpen?: boolean
  /**
   * What happens if the user chooses the preset "近7天", picks a start and clears it again. If this is set, the period
   * has no start. By default, it starts on the first day of the preset.
   */
  clearedIsOpen?: boolean
  /**
   * Whether a chosen preset stays highlighted after the user has picked a day, until the list is filtered by the new
   * period. By default, the highlight disappears at once.
   */
  marksInForce?: boolean
  /** Whether the boxes also show the days of a chosen preset. By default, they show only picked days. */
  fillsBoxes?: boolean
  /** Whether a tap on "确定" makes the preset's name the title of the menu, even if the user has changed nothing. */
  namesUntouched?: boolean
  /** The text between the two days in the menu's title, by default "至". */
  joiner?: string
  /** The texts of the empty boxes, by default "开始时间" and "结束时间". */
  placeholders?: readonly [start: string, end: string]
  /** The titles of the date picker, by default "开始时间" and "结束时间". */
  pickerTitles?: Record<Bound, string>
  /** The first and last day that the date picker offers. */
  limits?: () => { min: Date; max: Date }
}

export const againstPicked: Refusal = (bound, picked) => refuseDay(picked, bound)

/** Compares a picked day with the other day of the period, even if that other day comes from a preset. */
const againstRange: Refusal = (bound, _, range) => refuseDay(range, bound)

const crossed = { start: '开始时间需小于结束时间', end: '结束时间需大于开始时间' }
const dayNames = ['开始日期', '结束日期'] as const

const lacksOne = ({ start, end }: Days) => (start && !end ? '请选择结束时间' : end && !start ? '请选择开始时间' : '')

/**
 * The time filter for the risk events of one monitored enterprise or person. The user has to pick the start before the
 * end.
 */
export const subjectPeriod: PeriodRules = {
  // prettier-ignore
  presets: [['全部时间', '', ''], ['今天', '0d'], ['近7天', '6d'], ['近30天', '29d']],
  atOnce: 'pair',
  refuse: (bound, picked) => (picked.start ? refuseDay(picked, bound, crossed) : crossed.end),
  lacks: lacksOne,
  limits: () => ({ min: new Date(2000, 0, 1), max: new Date() }),
}

/** The time filter on the app's tab page "动态". */
export const tabPeriod: PeriodRules = { ...subjectPeriod, first: null, atOnce: 'preset', placeholders: dayNames }

/** The time filter for the risk events in the monitoring centre. */
export const centrePeriod: PeriodRules = { ...subjectPeriod, first: null, afterReset: 0 }

/** The time filter of the list of monitored enterprises and persons. */
export const monitoredPeriod: PeriodRules = {
  ...subjectPeriod,
  refuse: (bound, picked) => refuseDay(picked, bound, { start: crossed.end, end: crossed.end }),
}

export const collectionPeriod: PeriodRules = {
  // prettier-ignore
  presets: [['全部时间', '', ''], ['今天', '0d'], ['近七天', '6d'], ['近30天', '1M']],
  atOnce: 'preset',
  refuse: againstRange,
  clearedIsOpen: true,
  namesUntouched: true,
  joiner: '-',
  placeholders: dayNames,
}

const isTooEarly = (day: string) => dayjs(day).isBefore(dayjs().subtract(90, 'day'), 'day')

/** The time filter on the overview page of the monitoring centre. */
export const overviewPeriod: PeriodRules = {
  // prettier-ignore
  presets: [['今天', '0d'], ['近七天', '6d'], ['近30天', '30d']],
  first: 1,
  refuse: (bound, picked) =>
    bound === 'start' && isTooEarly(picked.start) ? '请选择近三个月时间' : refuseDay(picked, bound),
  lacks: (_, { start, end }) => (start && end ? '' : '请完善时间'),
  clearedIsOpen: true,
  joiner: '-',
  placeholders: dayNames,
}

/** The time filter of the list of invited users. */
export const invitationPeriod: PeriodRules = {
  presets: invitePresets,
  emptiesBox: refusal => refusal !== refusals.future,
  joiner: '-',
  limits: () => ({ min: dayjs().subtract(60, 'year').toDate(), max: dayjs().add(2, 'year').toDate() }),
}

export const messagePeriod: PeriodRules = { presets: invitePresets, atOnce: 'day', joiner: '-', placeholders: dayNames }

export const cluePeriod: PeriodRules = {
  // prettier-ignore
  presets: [['不限', '', ''], ['今天', '0d'], ['近七天', '7d'], ['近30天', '30d']],
  atOnce: 'day',
  joiner: '-',
  placeholders: dayNames,
}

/** The time filter of the list of property clues ("财产线索") about monitored enterprises and persons. */
export const clueFeedPeriod: PeriodRules = {
  // prettier-ignore
  presets: [['全部时间', '', ''], ['今天', '0d'], ['近7天', '6d'], ['近30天', '1M']],
  lastDay: true,
  atOnce: 'pair',
  refuse: (bound, picked) => refuseDay(picked, bound, crossed),
  marksInForce: true,
  joiner: '-',
  placeholders: dayNames,
}

/** The time filter of the list of enterprises and persons whose property is monitored. */
export const watchListPeriod: PeriodRules = { ...clueFeedPeriod, atOnce: 'day', unpickedIsOpen: true }

export const searchPeriod: PeriodRules = {
  // prettier-ignore
  presets: [
    ['不限', '', ''], ['3月内', '3M'], ['半年内', '6M'], ['一年内', '1y'],
    ['1-3年', '3y', '1y'], ['3-5年', '5y', '3y'], ['5-10年', '10y', '5y'], ['10年以上', '', '10y'],
  ],
  lastDay: true,
  atOnce: 'day',
  unpickedIsOpen: true,
  placeholders: dayNames,
}

/** The time filter of an enterprise group's risk scan. Each part of the scan has its own presets. */
export const groupScanPeriod = (presets: readonly PresetRow[]): PeriodRules => ({
  presets,
  atOnce: 'preset',
  refuse: againstRange,
  fillsBoxes: true,
  joiner: '-',
  placeholders: dayNames,
})
