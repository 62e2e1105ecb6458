// The filters of the risk scans. A choice is held by code, so it outlives the options that it was made from.
import { refuseDay, type DatePreset, type PresetRow } from './dates'

export type Code = string | number | null

export interface ScanOption {
  label: string
  /** "不限" has none. */
  code?: Code
  /** A second section, on show while this option is chosen and titled with its label. */
  second?: Options
}

export interface ScanSection {
  title: string
  /** The field of the request. */
  field: string
  /** Without "不限", which every section begins with. */
  options: ScanOption[]
  /** What a tap on "不限" sends, where that isn't what the field starts with. */
  anyCode?: 0
}

type Options = Omit<ScanSection, 'title'>

export interface ScanChoice {
  /** By field; one that is left at "不限" is missing. */
  codes: Record<string, Code | undefined>
  /** The label of the ticked time preset; none once a day is picked. */
  preset?: string
  start: string
  end: string
}

/** A risk type as the server's trees send it. */
export interface RiskTypeOption {
  name?: string | null
  code?: Code
  children?: RiskTypeOption[] | null
}

export const anyOption: ScanOption = { label: '不限' }
export const noChoice: ScanChoice = { codes: {}, preset: anyOption.label, start: '', end: '' }

export const options = (...rows: [label: string, code: Code][]): ScanOption[] =>
  rows.map(([label, code]) => ({ label, code }))

/** The services take a level as a number or as its text. */
export const levelSection = (as: (level: number) => Code = Number): ScanSection => ({
  title: '风险等级',
  field: 'riskLevel',
  options: options(['高风险', as(1)], ['中风险', as(2)], ['警示', as(3)]),
})

/** An enterprise's related parties. The scans word the roles of persons differently. */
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
const allTime: PresetRow = [anyOption.label, '', '']

/** The rows for `datePresets`, by how far they reach. */
export const periods = {
  year: [allTime, ...withinAYear],
  threeYears: [allTime, ...withinAYear, ['近三年', '3y']],
  fromToday: [allTime, today, ...withinAYear, ['近三年', '3y']],
} satisfies Record<string, PresetRow[]>

export const isChosen = ({ codes }: ScanChoice, { field, anyCode }: Options, { code }: ScanOption) =>
  (codes[field] ?? anyCode) === (code ?? anyCode)

/** The sections as they show: each followed by the second one of its chosen option, where that has options. */
export const shownSections = (sections: ScanSection[], choice: ScanChoice) =>
  sections.flatMap(section => {
    const { label = '', second } = section.options.find(option => isChosen(choice, section, option)) ?? {}
    return second?.options.length ? [section, { title: label, ...second }] : [section]
  })

/** A section with new options. What is chosen among those `before` stays in it, with its second section. */
export function keepChosen<Section extends Options>(
  section: Section,
  before: Options | undefined,
  choice: ScanChoice,
): Section {
  const chosen = before?.options.find(option => isChosen(choice, before, option))
  if (!chosen) return section
  const place = section.options.findIndex(({ code }) => code === chosen.code)
  if (place < 0) return { ...section, options: [...section.options, chosen] }
  const option = section.options[place]
  const second = option.second && keepChosen(option.second, chosen.second, choice)
  return { ...section, options: section.options.map(other => (other === option ? { ...option, second } : other)) }
}

/** What was chosen in the section's second ones goes. */
export function chooseOption(choice: ScanChoice, section: ScanSection, { code }: ScanOption): ScanChoice {
  const below = section.options.map(({ second }) => second?.field)
  const kept = Object.entries({ ...choice.codes, [section.field]: code ?? section.anyCode })
  return {
    ...choice,
    codes: Object.fromEntries(kept.filter(([field, code]) => code !== undefined && !below.includes(field))),
  }
}

export const choosePreset = (choice: ScanChoice, { label, stratDate, endDate }: DatePreset): ScanChoice => ({
  ...choice,
  preset: label,
  start: stratDate,
  end: endDate,
})

/** A day replaces its own end of the range, and the other stays, a preset's too. A text is why it is refused. */
export function pickDay(choice: ScanChoice, bound: 'start' | 'end', day: string): ScanChoice | string {
  const picked = { ...choice, preset: undefined, [bound]: day }
  return refuseDay(picked, bound) || picked
}

export const filters = ({ codes, start, end }: ScanChoice) => [...Object.values(codes), start, end].some(Boolean)

/** The fields of the request. `blank` says what each sends for "不限". */
export const fieldsOf = <Blank extends object>(blank: Blank, { codes, start, end }: ScanChoice) => ({
  ...({ ...blank, ...codes } as Record<keyof Blank, Code>),
  startTime: start,
  endTime: end,
})
