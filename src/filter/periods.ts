// The rules of the time panels. Days are "YYYY-MM-DD"; an empty one is open.
import dayjs from 'dayjs'
import { invitePresets } from '@/common/text/timeRanges'
import { refusals, refuseDay, type PresetRow } from '@/common/text/dateChoices'

export type Bound = 'start' | 'end'
export type Days = Record<Bound, string>

/** Why the day at `bound` is refused, or nothing. `picked` and `range` are as they would be with it. */
type Refusal = (bound: Bound, picked: Days, range: Days) => string

export interface PeriodRules {
  presets: readonly PresetRow[]
  /** As `datePresets` takes it. */
  lastDay?: boolean
  /** The preset marked at first and after a reset: the first one, unless this says another, or none by null. */
  first?: number | null
  /** Where a reset marks another than `first`. */
  afterReset?: number
  /** What is in force without "确定": a preset, also a day once both are picked, or also a single day. */
  atOnce?: 'nothing' | 'preset' | 'pair' | 'day'
  /** `againstPicked` where it is left out. */
  refuse?: Refusal
  /** Whether a refusal also empties the box. */
  emptiesBox?: (refusal: string) => boolean
  /** Why "确定" is refused, or nothing. */
  lacks?: (picked: Days, range: Days) => string
  /** Beside a picked day the other bound is open, not the last preset's. */
  unpickedIsOpen?: boolean
  /** A cleared bound is open, not the last preset's. */
  clearedIsOpen?: boolean
  /** A preset stays marked for as long as it filters, beside a picked day too. */
  marksInForce?: boolean
  /** The boxes show a preset's days too. */
  fillsBoxes?: boolean
  /** "确定" titles the menu also where nothing was chosen. */
  namesUntouched?: boolean
  /** Between the two days of the title; "至" where it is left out. */
  joiner?: string
  /** "开始时间" and "结束时间" where they are left out. */
  placeholders?: readonly [start: string, end: string]
  /** Where they are not "开始时间" and "结束时间". */
  pickerTitles?: Record<Bound, string>
  /** The first and last day of the picker. */
  limits?: () => { min: Date; max: Date }
}

export const againstPicked: Refusal = (bound, picked) => refuseDay(picked, bound)

/** A preset's bound counts as well. */
const againstRange: Refusal = (bound, _, range) => refuseDay(range, bound)

const crossed = { start: '开始时间需小于结束时间', end: '结束时间需大于开始时间' }
const dayNames = ['开始日期', '结束日期'] as const

const lacksOne = ({ start, end }: Days) => (start && !end ? '请选择结束时间' : end && !start ? '请选择开始时间' : '')

/** The dynamics of one subject. An end can't come first. */
export const subjectPeriod: PeriodRules = {
  // prettier-ignore
  presets: [['全部时间', '', ''], ['今天', '0d'], ['近7天', '6d'], ['近30天', '29d']],
  atOnce: 'pair',
  refuse: (bound, picked) => (picked.start ? refuseDay(picked, bound, crossed) : crossed.end),
  lacks: lacksOne,
  limits: () => ({ min: new Date(2000, 0, 1), max: new Date() }),
}

/** The tab "动态". */
export const tabPeriod: PeriodRules = { ...subjectPeriod, first: null, atOnce: 'preset', placeholders: dayNames }

/** The dynamics in the monitoring centre. */
export const centrePeriod: PeriodRules = { ...subjectPeriod, first: null, afterReset: 0 }

/** The list of monitored subjects. */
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

/** The overview of the monitoring centre. */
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

/** Invited users. */
export const invitationPeriod: PeriodRules = {
  presets: invitePresets,
  emptiesBox: refusal => refusal !== refusals.future,
  joiner: '-',
  limits: () => ({ min: dayjs().subtract(60, 'year').toDate(), max: dayjs().add(2, 'year').toDate() }),
}

/** The message centre. */
export const messagePeriod: PeriodRules = { presets: invitePresets, atOnce: 'day', joiner: '-', placeholders: dayNames }

/** Property clues. */
export const cluePeriod: PeriodRules = {
  // prettier-ignore
  presets: [['不限', '', ''], ['今天', '0d'], ['近七天', '7d'], ['近30天', '30d']],
  atOnce: 'day',
  joiner: '-',
  placeholders: dayNames,
}

/** The feed of property clues. */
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

/** The list of parties whose clues are monitored. */
export const watchListPeriod: PeriodRules = { ...clueFeedPeriod, atOnce: 'day', unpickedIsOpen: true }

/** The date menus of the searches. */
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

/** The scan of a group, with the presets of one aspect. */
export const groupScanPeriod = (presets: readonly PresetRow[]): PeriodRules => ({
  presets,
  atOnce: 'preset',
  refuse: againstRange,
  fillsBoxes: true,
  joiner: '-',
  placeholders: dayNames,
})
