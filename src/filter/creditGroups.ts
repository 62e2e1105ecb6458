// The five groups of options under "更多筛选" in the credit search. Each option has a `change`: the new values that the
// user's filter gets after a tap on the option.
import dayjs from 'dayjs'
import { presetRange } from '@/common/text/dateChoices'
import { crossed, isAmount } from './numbers'
import type { Mark } from './tree'

/** A range of days, or of amounts in 10,000 yuan. An empty bound means that there is no limit on that side. */
export interface Range {
  start: string | number
  end: string | number
  /** Set if the user has filled in the range. */
  type?: 'custom'
}

export interface Further {
  involved: readonly Range[]
  one: readonly string[]
  haveScienceEnt: readonly string[]
  /** The codes of stock market boards. One option of the menu may stand for several codes. */
  listedType: readonly string[]
  /** "1" for valid records, "0" for invalid ones, empty for both. */
  isEffective: string
  pubDate: readonly Range[]
  occurrence: readonly Range[]
}

export type RangeKey = 'involved' | 'pubDate' | 'occurrence'

export interface Kind {
  code: string
  name: string
}

interface CreditOption {
  label: string
  mark: Mark
  change: Partial<Further>
  options?: CreditOption[]
}

interface CreditGroup {
  label: string
  options: CreditOption[]
  /** The labels of the chosen options. If the user has typed a range, its text is added, such as "20-30万元". */
  chosen: string[]
  many?: boolean
  count?: number
  tip?: { title: string; text: string }
  /** The field for a range that the user fills in, if the group offers that. */
  own?: RangeKey
}

// prettier-ignore
export const noFurther: Further = { involved: [], one: [], haveScienceEnt: [], listedType: [], isEffective: '', pubDate: [], occurrence: [] }

interface Preset {
  label: string
  range: Range
  /**
   * Whether a saved range can come from this preset. The days of "近7天" change every day, so for such presets only the
   * number of days is compared.
   */
  isLike(range: Range): boolean
}

const isSame = (a: Range, b: Range) => `${a.start}-${a.end}` === `${b.start}-${b.end}`

const amounts = (label: string, start: Range['start'], end: Range['end']): Preset => ({
  label,
  range: { start, end },
  isLike: range => isSame(range, { start, end }),
})

const lastDays = (days: number): Preset => ({
  label: `近${days}天`,
  range: presetRange(['', `${days}d`]),
  isLike: ({ start, end }) => dayjs(end).diff(start, 'day') === days,
})

// prettier-ignore
const presets: Record<RangeKey, Preset[]> = {
  involved: [amounts('10万以内', 0, '10'), amounts('10-50万', 10, 50), amounts('50-100万', 50, 100), amounts('100万以上', 100, '')],
  pubDate: [lastDays(7), lastDays(30)],
  occurrence: [lastDays(7), lastDays(30)],
}

const facts = { 高新企业: 'highTechEnterprises', 一般纳税人: 'taxQualificationType' }
const boards = { A股: '6,7,4,3', 港股: '8,9', 新三板: '5,10', 中概股: '1', 中小板: '2', 已退市: '99' }
const states = { 不限: '', 有效: '1', 失效: '0' }

const stateTip = {
  title: '数据状态',
  text: '失效状态表示数据已从数据源下线或者基于官方文件认定该数据已失效，分类规则与企业/人员主要历史信息一致',
}

export const ownRange = (ranges: readonly Range[]) => ranges.find(({ type }) => type === 'custom')

const rangeOf = ({ range }: Preset, ranges: readonly Range[]) =>
  ranges.find(other => !other.type && isSame(other, range))

/**
 * Periods that come from a preset such as "近7天", but were saved on an earlier day. Today, the preset covers other days.
 */
const pastRanges = (key: RangeKey, ranges: readonly Range[]) =>
  ranges.filter(range => !range.type && !presets[key].some(preset => isSame(range, preset.range)))

/**
 * Sorts the ranges:
 * 1. Presets, such as "近7天", in the order of the menu.
 * 2. Presets that were saved on an earlier day. By now, "近7天" covers other days.
 * 3. The range that the user has filled in.
 */
const inOrder = (key: RangeKey, ranges: readonly Range[]) =>
  [...presets[key].map(preset => rangeOf(preset, ranges)), ...pastRanges(key, ranges), ownRange(ranges)].filter(
    range => range !== undefined,
  )

/** Replaces the range that the user has filled in. If both bounds are empty, the range is removed. */
export const withOwnRange = (ranges: readonly Range[], start: string, end: string): Range[] => [
  ...ranges.filter(({ type }) => !type),
  ...(start || end ? [{ start, end, type: 'custom' as const }] : []),
]

/** Whether two typed amounts make a valid range. Either box may be empty. */
export const areAmounts = (start: string, end: string) => isAmount(start) && isAmount(end) && !crossed(start, end)

const listIn = (value: unknown): any[] => (Array.isArray(value) ? value : [])

/** Reads saved ranges. A range that matches no preset counts as filled in by the user. */
function readRanges(key: RangeKey, saved: unknown) {
  const ranges = listIn(saved).map((entry): Range => {
    const range = { start: entry?.start ?? '', end: entry?.end ?? '' }
    const isPreset = entry?.type !== 'custom' && presets[key].some(preset => preset.isLike(range))
    return isPreset ? range : { ...range, type: 'custom' }
  })
  return inOrder(
    key,
    ranges.filter(({ start, end }) => start !== '' || end !== ''),
  )
}

/** Reads the conditions under "更多筛选" from a saved filter, as far as the menu can show them. */
export function readFurther(filter: Record<string, unknown>): Further {
  const listed = listIn(filter.listedType).join().split(',')
  const boardCodes = Object.values(boards).map(codes => codes.split(','))
  return {
    involved: readRanges('involved', filter.involved),
    one: Object.values(facts).filter(fact => listIn(filter.one).includes(fact)),
    haveScienceEnt: listIn(filter.haveScienceEnt).map(String),
    listedType: boardCodes.filter(codes => codes.every(code => listed.includes(code))).flat(),
    isEffective: Object.values(states).find(state => state === String(filter.isEffective)) ?? '',
    pubDate: readRanges('pubDate', filter.pubDate),
    occurrence: readRanges('occurrence', filter.occurrence),
  }
}

const markIf = (isChosen: unknown): Mark => (isChosen ? 'all' : 'none')
const labelsOf = (options: CreditOption[]) => options.filter(({ mark }) => mark === 'all').map(({ label }) => label)

function rangeGroup(label: string, key: RangeKey, { [key]: ranges }: Further, unit = ''): CreditGroup {
  const options = presets[key].map(preset => {
    const ticked = rangeOf(preset, ranges)
    const changed = ticked ? ranges.filter(range => range !== ticked) : inOrder(key, [...ranges, preset.range])
    return { label: preset.label, mark: markIf(ticked), change: { [key]: changed } }
  })
  const past = pastRanges(key, ranges).map(range => ({
    label: `${range.start}-${range.end}`,
    mark: markIf(true),
    change: { [key]: ranges.filter(other => other !== range) },
  }))
  const own = ownRange(ranges)
  const chosen = [...labelsOf([...options, ...past]), ...(own ? [`${own.start}-${own.end}${unit}`] : [])]
  return { label, options: [...options, ...past], chosen, many: true, own: key }
}

type CodeKey = 'one' | 'haveScienceEnt' | 'listedType'

/** Makes options from their labels and codes. An option can have several codes, separated by commas. */
function codeOptions(key: CodeKey, { [key]: chosen }: Further, rows: [label: string, codes: string][]) {
  const all = rows.flatMap(([, codes]) => codes.split(','))
  const options = rows.map(([label, joined]): CreditOption => {
    const codes = joined.split(',')
    const isTicked = codes.every(code => chosen.includes(code))
    const changed = all.filter(code => (codes.includes(code) ? !isTicked : chosen.includes(code)))
    return { label, mark: markIf(isTicked), change: { [key]: changed } }
  })
  return { options, all }
}

/** An option with more options under it. A tap chooses all of these, or none if all were chosen. */
function parentOption(label: string, key: CodeKey, choice: Further, rows: [string, string][]): CreditOption {
  const { options, all } = codeOptions(key, choice, rows)
  const isWhole = options.length > 0 && options.every(({ mark }) => mark === 'all')
  const mark = isWhole ? 'all' : choice[key].length ? 'half' : 'none'
  return { label, mark, options, change: { [key]: isWhole ? [] : all } }
}

function featureGroup(choice: Further, sciences: readonly Kind[]): CreditGroup {
  // The kind with the code 1 is left out, because the option "高新企业" already stands for it.
  const kinds = sciences.filter(({ code }) => Number(code) !== 1)
  const options = [
    ...codeOptions('one', choice, Object.entries(facts)).options,
    parentOption(
      '科技型企业',
      'haveScienceEnt',
      choice,
      kinds.map(({ name, code }) => [name, String(code)]),
    ),
    parentOption('上市板块', 'listedType', choice, Object.entries(boards)),
  ]
  const partly = options
    .filter(({ mark }) => mark === 'half')
    .flatMap(({ label, options = [] }) => (labelsOf(options).length ? labelsOf(options) : [label]))
  return { label: '企业特征', options, chosen: [...labelsOf(options), ...partly], many: true }
}

function stateGroup({ isEffective }: Further): CreditGroup {
  const options = Object.entries(states).map(([label, state]) => ({
    label,
    mark: markIf(state === isEffective),
    change: { isEffective: state === isEffective ? '' : state },
  }))
  return { label: '数据状态', options, chosen: isEffective ? labelsOf(options) : [], tip: stateTip }
}

export const creditGroups = (choice: Further, sciences: readonly Kind[]): CreditGroup[] => [
  { ...rangeGroup('涉案/处罚金额（元）', 'involved', choice, '万元'), count: choice.involved.length },
  featureGroup(choice, sciences),
  stateGroup(choice),
  rangeGroup('发布日期', 'pubDate', choice),
  rangeGroup('发生日期', 'occurrence', choice),
]
