// The filters of the risk scans. A choice is kept by its code, so that it stays valid when new options come.
import { datePresets, refuseDay, type PresetRow } from '@/common/text/dateChoices'
import type { Bound, Days } from './periods'

export type Code = string | number | null

export interface ScanOption {
  label: string
  /** The code to send. Undefined for the option "不限". */
  code?: Code
  /** A second section, which shows while this option is chosen. Its title is the option's label. */
  second?: Options
}

export interface ScanSection {
  title: string
  /** The field of the request that gets the chosen code. */
  field: string
  /** The options after "不限", which is the first option of every section. */
  options: ScanOption[]
  /** The code to send once the user has tapped "不限". */
  anyCode?: 0
}

type Options = Omit<ScanSection, 'title'>

/** What the user has chosen. `start` and `end` are picked days. */
export interface ScanChoice extends Days {
  /**
   * The chosen codes, by their field in the request, for example `{ riskLevel: 1 }`. Fields without a choice are
   * missing.
   */
  codes: Record<string, Code | undefined>
  /** The chosen time preset. Undefined once the user has picked a day. */
  preset?: PresetRow
}

export interface RiskTypeOption {
  name?: string | null
  code?: Code
  children?: RiskTypeOption[] | null
}

export const anyOption: ScanOption = { label: '不限' }
const allTime: PresetRow = [anyOption.label, '', '']
const noDays: Days = { start: '', end: '' }
export const noChoice: ScanChoice = { codes: {}, preset: allTime, ...noDays }

export const options = (...rows: [label: string, code: Code][]): ScanOption[] =>
  rows.map(([label, code]) => ({ label, code }))

/** Some services take the risk level as a number, others as a text. `as` converts it. */
export const levelSection = (as: (level: number) => Code = Number): ScanSection => ({
  title: '风险等级',
  field: 'riskLevel',
  options: options(['高风险', as(1)], ['中风险', as(2)], ['警示', as(3)]),
})

/**
 * The section for an enterprise's related parties. Each scan has its own words for the roles of related persons, and
 * passes them as `personRoles`.
 */
// prettier-ignore
export const relatedObjects = (personRoles: ScanOption[]): ScanSection => ({
  title: '关联对象',
  field: 'relevanceType',
  options: [
    { label: '关联企业', code: 1, second: { field: 'enterpriseType', options: options(['股东（持股5%以上）', 1], ['对外投资（持股5%以上）', 2], ['分公司', 3]) } },
    { label: '关联人员', code: 2, second: { field: 'scanningObjectsSecondType', options: personRoles } },
  ],
})

export const sentiments: ScanSection = {
  title: '情感类型',
  field: 'emotion',
  options: options(['积极', '1'], ['中立', '2'], ['消极', '3']),
}

const typeOptions = (types?: RiskTypeOption[] | null) => (types ?? []).filter(({ name, code }) => name && code)

export const typeSection = (
  tree?: RiskTypeOption[],
  [field, secondField] = ['oneRiskType', 'twoRiskType'],
): ScanSection => ({
  title: '风险类型',
  field,
  options: typeOptions(tree).map(({ name, code, children }) => ({
    label: name!,
    code,
    second: { field: secondField, options: typeOptions(children).map(({ name, code }) => ({ label: name!, code })) },
  })),
})

const today: PresetRow = ['今天', '0d']
// prettier-ignore
const withinAYear: PresetRow[] = [['近一月', '1M'], ['近三月', '3M'], ['近一年', '1y']]

/** The periods by which users can filter a risk scan. The tabs of the scan offer different periods. */
export const periods = {
  year: [allTime, ...withinAYear],
  threeYears: [allTime, ...withinAYear, ['近三年', '3y']],
  fromToday: [allTime, today, ...withinAYear, ['近三年', '3y']],
} satisfies Record<string, PresetRow[]>

export const isChosen = ({ codes }: ScanChoice, { field, anyCode }: Options, { code }: ScanOption) =>
  (codes[field] ?? anyCode) === (code ?? anyCode)

/** The sections to draw. If the chosen option of a section has a second section, this second section comes next. */
export const shownSections = (sections: ScanSection[], choice: ScanChoice) =>
  sections.flatMap(section => {
    const { label = '', second } = section.options.find(option => isChosen(choice, section, option)) ?? {}
    return second?.options.length ? [section, { title: label, ...second }] : [section]
  })

/**
 * Keeps the chosen option in a section whose options have been loaded again, even if the new options lack it. `before`
 * is the section with its old options. If the chosen option has a `second` section, the chosen option of that section
 * is kept too.
 */
export function keepChosen<Section extends Options>(
  section: Section,
  before: Options | undefined,
  choice: ScanChoice,
): Section {
  const chosen = before?.options.find(option => isChosen(choice, before, option))
  if (!chosen) return section
  const index = section.options.findIndex(({ code }) => code === chosen.code)
  if (index < 0) return { ...section, options: [...section.options, chosen] }
  const option = section.options[index]
  const second = option.second && keepChosen(option.second, chosen.second, choice)
  return { ...section, options: section.options.map(other => (other === option ? { ...option, second } : other)) }
}

/**
 * The choice after a tap on an option. Example: the user has chosen "关联企业" and, in the section below it, "分公司". A tap
 * on "关联人员" replaces "关联企业" and removes "分公司".
 */
export function chooseOption(choice: ScanChoice, section: ScanSection, { code }: ScanOption): ScanChoice {
  const below = section.options.map(({ second }) => second?.field)
  const kept = Object.entries({ ...choice.codes, [section.field]: code ?? section.anyCode })
  return {
    ...choice,
    codes: Object.fromEntries(kept.filter(([field, code]) => code !== undefined && !below.includes(field))),
  }
}

export const choosePreset = ({ codes }: ScanChoice, preset: PresetRow): ScanChoice => ({ codes, preset, ...noDays })

/** The days to filter by. The days of a preset are always counted from today. */
export function daysOf({ preset, start, end }: ScanChoice): Days {
  if (!preset) return { start, end }
  const [{ stratDate, endDate }] = datePresets([preset])
  return { start: stratDate, end: endDate }
}

/**
 * The choice after the user has picked a day, or the message if the day is refused. If a preset such as "近一月" was
 * chosen, the picked day replaces one of the preset's two days. The preset's other day stays, except in two cases:
 * `drops` is set, or the picked end is before the preset's start.
 */
export function pickDay(choice: ScanChoice, bound: Bound, day: string, drops = false): ScanChoice | string {
  const days = { ...(choice.preset && drops ? noDays : daysOf(choice)), [bound]: day }
  if (choice.preset && bound === 'end' && day < days.start) days.start = ''
  return refuseDay(days, bound) || { codes: choice.codes, ...days }
}

/** The fields of the request. `blank` has the value of each field for "不限". */
export function fieldsOf<Blank extends object>(blank: Blank, choice: ScanChoice) {
  const { start, end } = daysOf(choice)
  return { ...({ ...blank, ...choice.codes } as Record<keyof Blank, Code>), startTime: start, endTime: end }
}

/** Whether any field has a value that filters, not the value for "不限". */
export const filters = (fields: Record<string, Code>, blank: Record<string, Code>) =>
  Object.entries(fields).some(([field, value]) => Boolean(value) && value !== blank[field])
