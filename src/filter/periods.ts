// The rules of the panels in which users choose a period. Days are "YYYY-MM-DD". An empty day means that there is no
// limit on that side.
import dayjs from 'dayjs'
import { invitePresets } from '@/common/text/timeRanges'
import { refusals, refuseDay, type PresetRow } from '@/common/text/dateChoices'

export type Bound = 'start' | 'end'
export type Days = Record<Bound, string>

/**
 * Returns the message for a refused day, or an empty text. `picked` are the days in the two boxes, `range` is the
 * period that they make. Both already have the new day.
 */
type Refusal = (bound: Bound, picked: Days, range: Days) => string

export interface PeriodRules {
  presets: readonly PresetRow[]
  /** Passed on to `datePresets`. */
  lastDay?: boolean
  /**
   * The index of the preset that is marked at first and after a reset. By default it is the first one; null marks none.
   */
  first?: number | null
  /** The index of the preset that a reset marks, if it isn't `first`. */
  afterReset?: number
  /** What filters at once, without "确定": nothing, a preset, also a pair of picked days, or also a single day. */
  atOnce?: 'nothing' | 'preset' | 'pair' | 'day'
  /** By default `againstPicked`. */
  refuse?: Refusal
  /** Whether a refusal also empties the box. */
  emptiesBox?: (refusal: string) => boolean
  /** Returns the message if "确定" is refused, or an empty text. */
  lacks?: (picked: Days, range: Days) => string
  /**
   * If only one day is picked, the period has no limit on the other side. By default, that side keeps the day of the
   * preset chosen last.
   */
  unpickedIsOpen?: boolean
  /**
   * If the user clears a day, the period has no limit on that side. By default, the day of the preset chosen last comes
   * back.
   */
  clearedIsOpen?: boolean
  /** A preset stays marked as long as it filters, even while a picked day waits for "确定" or for the second day. */
  marksInForce?: boolean
  /** The boxes show a preset's days too. */
  fillsBoxes?: boolean
  /** After "确定" the menu's title is the preset's name, even if the user has changed nothing. */
  namesUntouched?: boolean
  /** Stands between the two days in the title. By default "至". */
  joiner?: string
  /** By default "开始时间" and "结束时间". */
  placeholders?: readonly [start: string, end: string]
  /** The titles of the date picker. By default "开始时间" and "结束时间". */
  pickerTitles?: Record<Bound, string>
  /** The first and last day of the picker. */
  limits?: () => { min: Date; max: Date }
}

export const againstPicked: Refusal = (bound, picked) => refuseDay(picked, bound)

/** Compares a picked day with the other end of the period, even if that end comes from a preset. */
const againstRange: Refusal = (bound, _, range) => refuseDay(range, bound)

const crossed = { start: '开始时间需小于结束时间', end: '结束时间需大于开始时间' }
const dayNames = ['开始日期', '结束日期'] as const

const lacksOne = ({ start, end }: Days) => (start && !end ? '请选择结束时间' : end && !start ? '请选择开始时间' : '')

/** For the dynamics of one enterprise or person. The user has to pick the start before the end. */
export const subjectPeriod: PeriodRules = {
  // prettier-ignore
  presets: [['全部时间', '', ''], ['今天', '0d'], ['近7天', '6d'], ['近30天', '29d']],
  atOnce: 'pair',
  refuse: (bound, picked) => (picked.start ? refuseDay(picked, bound, crossed) : crossed.end),
  lacks: lacksOne,
  limits: () => ({ min: new Date(2000, 0, 1), max: new Date() }),
}

/** For the tab page "动态". */
export const tabPeriod: PeriodRules = { ...subjectPeriod, first: null, atOnce: 'preset', placeholders: dayNames }

/** For the dynamics in the monitoring centre. */
export const centrePeriod: PeriodRules = { ...subjectPeriod, first: null, afterReset: 0 }

/** For the list of monitored subjects. */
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

/** For the overview of the monitoring centre. */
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

/** For the list of invited users. */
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

/** For the feed of property clues. */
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

/** For the list of parties whose clues are monitored. */
export const watchListPeriod: PeriodRules = { ...clueFeedPeriod, atOnce: 'day', unpickedIsOpen: true }

/** For the date menus of the searches. */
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

/** For the scan of an enterprise group. Each part of it has its own presets. */
export const groupScanPeriod = (presets: readonly PresetRow[]): PeriodRules => ({
  presets,
  atOnce: 'preset',
  refuse: againstRange,
  fillsBoxes: true,
  joiner: '-',
  placeholders: dayNames,
})
