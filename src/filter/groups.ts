import type { PresetRow } from '@/common/text/dateChoices'

/** A range of numbers or days. An empty bound means that there is no limit on that side. */
export interface Range {
  start: string | number
  end: string | number
}

export interface Option {
  name: string
  /** What the search sends for this option. The options of a yes-or-no group are sent differently: see `fact` below. */
  value: string | number | Range
}

/** How the options of a group work together. */
type Kind =
  | 'several'
  | 'single'
  /**
   * The options "不限", yes and no. For yes, the search adds the group's `key` to the list "one", and for no to the list
   * "zero".
   */
  | 'fact'
  /** Several ranges to choose from, and one that the user fills in. */
  | 'range'
  /** Like `range`, but the bounds are days. */
  | 'days'

export interface Group {
  key: string
  title: string
  kind: Kind
  /** The field of the filter that gets the values of the chosen options. */
  field?: string
  /**
   * The key for the texts of the chosen options. The summary, a line that lists all chosen conditions, finds the texts
   * by this key.
   */
  display: string
  options: readonly Option[]
  /**
   * The list from the server that has more options for this group. The group's own `options` come before them, but show
   * only when the server's list has loaded.
   */
  source?: 'organisations' | 'economies' | 'sciences' | 'allSciences' | 'certificates' | 'certificateNames'
  /**
   * Returns the field and the value to send for a chosen option. By default, these are the group's `field` and the
   * option's value.
   */
  sent?: (option: Option) => readonly [field: string, value: unknown]
  /** Returns the text for a chosen option in the summary. The default depends on the group's `kind`. */
  text?: (option: Option) => string | undefined
  /** The key of the group's explanation in `terms`. `true` means that the explanation has the same key as the group. */
  tip?: true | string
  /** The explanation stays open when the user taps outside it. */
  tipStays?: true
  /** How many options show while the group is folded. */
  folded?: number
  /** Headings over the options, with two options under each. A tap on a heading marks both. */
  heads?: readonly string[]
  presets?: readonly PresetRow[]
  /** For a range that the user fills in: its unit, the names of its two boxes, and the messages if it is refused. */
  unit?: string
  bounds?: readonly [low: string, high: string]
  tooMuch?: string
  crossed?: string
  /** A range that the user types is applied even if it has only one bound, and without a check. */
  asTyped?: true
  /** Numbers: a refused bound empties its box. Days: if a day in the future is refused, its box keeps the old day. */
  strict?: true
  /** The first and the last day that the date picker offers. */
  limits?: () => { min: Date; max: Date }
}

/**
 * The conditions of one page. `fields` are the fields that the page sends to the server. `displayKeys` are the keys for
 * the names of the chosen options, such as `dq` (region) in `{ dq: ['广东省'] }`.
 */
export interface Table {
  groups: readonly Group[]
  fields: readonly string[]
  displayKeys: readonly string[]
}

/**
 * The value of the option "不限" (any). If it is chosen, nothing is sent for this group, and the summary doesn't mention
 * the group.
 */
export const ANY = 'any'

export const options = (values: Record<string, Option['value']>) =>
  Object.entries(values).map(([name, value]) => ({ name, value }))

export const several = (
  key: string,
  field: string,
  title: string,
  values: Record<string, string | number>,
  more: Partial<Group> = {},
): Group => ({ key, title, kind: 'several', field, display: key, options: options(values), ...more })

export type Fact = [title: string, key: string, yes?: string, no?: string]

/** A group with the options "不限", yes and no. A second tap on the chosen option clears the choice. */
export const yesOrNo = ([title, key, yes = '有', no = '无']: Fact, more?: Partial<Group>) =>
  several(
    key,
    '',
    title,
    { 不限: ANY, [yes]: 'one', [no]: 'zero' },
    { kind: 'single', sent: ({ value }) => [value as string, key], ...more },
  )

export const fact =
  (display: string, tip?: true) =>
  ([title, key, yes = '有', no = '无']: string[]): Group => ({
    key,
    title,
    kind: 'fact',
    display,
    options: options({ 不限: '', [yes]: 'one', [no]: 'zero' }),
    tip,
  })

export const facts = (display: string, ...rows: string[][]) => rows.map(fact(display))

/* Groups of conditions that several pages use. */

// prettier-ignore
const ages: PresetRow[] = [
  ['3月内', '3M'], ['半年内', '6M'], ['一年内', '1y'], ['1-3年', '3y', '1y'], ['3-5年', '5y', '3y'], ['5-10年', '10y', '5y'], ['10年以上', '', '10y'],
]

export const sizes = several(
  'qygm',
  'enterpriseSize',
  '企业规模',
  { 大型: 'L', 中型: 'M', 小型: 'S', 微型: 'XS' },
  { tip: true },
)

export const establishment = several(
  'clnx',
  'searchDateList',
  '成立年限',
  {},
  { kind: 'days', presets: ages, bounds: ['最低年限', '最高年限'] },
)

export const statuses = several(
  'djzt',
  'entStatus',
  '登记状态',
  { 存续: 1, 迁出: 4, 注销: 3, 吊销: 2, 歇业: 8, 其他: 9 },
  { tip: true, heads: ['正常', '异常', '其他'] },
)

export const institutions = several('zzjg', 'searchEntType', '机构类型', {}, { tip: true, source: 'organisations' })
export const economies = several('jjlx', 'searchEntType', '经济类型', {}, { tip: true, source: 'economies' })

export const branches = several(
  'fzjg',
  'entBranch',
  '分支机构',
  { 是分支机构: '1', 非分支机构: '2', 有分支机构: '11', 无分支机构: '22' },
  { kind: 'single' },
)

// prettier-ignore
export const financingRounds = several('rzlc', 'financingStage', '融资轮次', {
  '种子轮/天使轮': 1, A轮: 65, B轮: 66, C轮: 67, D轮: 68, E轮及以上: 69, IPO: 5, 定向增发: 2, 战略融资: 3, 并购: 4, 其他: 6,
}, { tip: true })

// prettier-ignore
export const listedBoards = several('ssbk', 'listedType', '上市板块', {
  沪市主板: 6, 深市主板: 7, 科创板: 4, 创业板: 3, 港股主板: 8, 港股创业板: 9, 新三板: 5, 中概股: 1, 中小板: 2,
}, { tip: true })

export const currencies = several('zblx', 'ct', '资本类型', { 人民币: 1, 美元: 2, 其他: 3 })

// prettier-ignore
export const contactFacts: Fact[] = [['联系电话', 'contactNumber'], ['手机号码', 'isPhone'], ['固定号码', 'isTel'], ['联系邮箱', 'isEmail']]

// prettier-ignore
export const riskFacts: Fact[] = [
  ['失信信息', 'dishonest'], ['裁判文书', 'refereeDoc'], ['行政处罚', 'penalty'], ['清算信息', 'clearance'], ['动产抵押', 'mort'],
  ['经营异常', 'indbus'], ['股权冻结', 'assist'], ['被执行人', 'enforceEntity'], ['限制高消费', 'limitHighEntity'],
]

export const patentTypes = several('zllx', 'patentList', '专利类型', {
  发明公布: 1,
  发明授权: 2,
  实用新型: 3,
  外观设计: 4,
})

export const staffLimits = { unit: '人', tooMuch: '人数最多100万', crossed: '请输入正确的参保人数区间' }
export const capitalLimits = (title: string) => ({
  unit: '万',
  tooMuch: `${title}最多100亿`,
  crossed: `请输入正确的${title}区间`,
})
