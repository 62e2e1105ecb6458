// The four filter bars of the judicial search.
import { presetRange, type PresetRow } from '@/common/text/dateChoices'
import type { Bar, Choice, Condition } from './judicialChoices'
import { courtKinds, daysText, kindsCondition } from './judicialKinds'
import { isAmount } from './numbers'
import { sameValue } from './options'
import { searchPeriod, type Days } from './periods'
import { pathTo, type TreeSource } from './tree'

type Options = Record<string, string | number>

const optionsOf = (values: Options): Choice[] =>
  Object.entries(values).map(([label, value]) => ({ code: String(value), label, value }))

const firstValue = ([{ value }]: readonly Choice[]) => value
const allValues = (chosen: readonly Choice[]) => chosen.map(({ value }) => value)

function listed(menu: 'one' | 'ticks', title: string, field: string, values: Options): Condition {
  const options = optionsOf(menu === 'one' ? { 不限: '', ...values } : values)
  const read = (sent: any) => options.filter(({ value }) => [sent].flat().some(code => sameValue(code, value)))
  return { title, field, menu, options, sends: menu === 'one' ? firstValue : allValues, read }
}

const one = (title: string, field: string, values: Options) => listed('one', title, field, values)
const ticks = (title: string, field: string, values: Options) => listed('ticks', title, field, values)

/**
 * Restores the chosen options from the values in a saved filter. `text` has the names of these options, in the same
 * order.
 */
const readNamed = (sent: any, text = ''): Choice[] =>
  [sent].flat().map((value, index, all) => {
    const label = all.length > 1 ? text.split(',')[index] : text
    return { code: String(value ?? ''), label: label || String(value), value }
  })

const regions = (title: string): Condition => ({
  title,
  field: 'pc',
  menu: 'regions',
  sends: allValues,
  read: readNamed,
})

/**
 * The regions with these codes, in the order of the tree. Within a province, whole cities come before single districts.
 */
export function regionChoices(tree: readonly TreeSource[], codes: readonly string[]): Choice[] {
  return codes
    .map(code => pathTo(tree, code))
    .sort((a, b) => tree.indexOf(a[0]) - tree.indexOf(b[0]) || a.length - b.length)
    .map(path => path.at(-1)!)
    .map(({ code, name }) => ({ code, label: name, value: code }))
}

/**
 * A chosen period. Its label is the name of its preset, such as "近一年". A period without a preset is labelled with its
 * first and last day.
 */
export function periodChoices(days: Days, preset?: string): Choice<Days>[] {
  const label = preset ?? daysText(days)
  return days.start || days.end ? [{ code: label, label, value: days }] : []
}

function period(title: string, field: string, rows: PresetRow[]): Condition {
  /**
   * Returns the saved preset, such as "近一年". If the search was saved on an earlier day, returns undefined, because
   * "近一年" now covers other days.
   */
  function presetOf(days: Days, text?: string) {
    const range = rows.filter(([label]) => label === text).map(row => presetRange(row, searchPeriod))[0]
    return range && daysText(range) === daysText(days) ? range : undefined
  }
  return {
    title,
    field,
    menu: 'period',
    period: { ...searchPeriod, presets: [['不限', '', ''], ...rows], joiner: '-' },
    sends: firstValue,
    read({ start, end }, text) {
      const days = { start: start ?? '', end: end ?? '' }
      const preset = presetOf(days, text)
      return preset ? periodChoices(preset, text) : periodChoices(days)
    },
  }
}

/** The two bounds of an amount in 万元, as the user has typed them. */
export type Amounts = Record<'start' | 'end', string>

export const TYPED = 'typed'

export const typedAmount = ({ start, end }: Amounts): Choice<Amounts>[] =>
  start || end ? [{ code: TYPED, label: `${start}万元 - ${end}万元`, value: { start, end } }] : []

/** The message for a typed amount that can't be accepted, otherwise empty. */
export function refuseAmount(text: string) {
  if (!isAmount(text)) return '请输入正确的数值'
  return Number(text) > 10_000_000 ? '金额最多1万亿元' : ''
}

// prettier-ignore
const amounts = ([['1万以内', 0, 1], ['1-10万', 1, 10], ['10-100万', 10, 100], ['100-1000万', 100, 1000], ['1000万以上', 1000, '']] as const)
  .map(([label, start, end]) => ({ code: label, label, value: { start, end } }))

const amount: Condition = {
  title: '案件金额（元）',
  field: 'enfObject',
  menu: 'amount',
  options: amounts,
  sends: firstValue,
  read({ start, end }) {
    // A typed amount must stay a typed amount, even if a preset has the same bounds. `===` never finds a preset for it,
    // because typed bounds are texts and the bounds of presets are numbers.
    const preset = amounts.find(({ value }) => value.start === start && value.end === end)
    return preset ? [preset] : typedAmount({ start: String(start ?? ''), end: String(end ?? '') })
  },
}

const cause: Condition = {
  title: '案由',
  field: 'briefType',
  menu: 'one',
  faceted: true,
  sends: allValues,
  typeVal: firstValue,
  read: readNamed,
}

const courtLevel: Condition = {
  ...ticks('法院层级', 'courtLevel', { 最高法院: '4', 高级法院: '3', 中级法院: '2', 基层法院: '1', 其他: '0' }),
  typeVal: chosen => chosen.map(({ label, value }) => ({ label, value, checked: true })),
}

const dataStatus: Condition = {
  ...one('数据状态', 'historyStatus', { 有效: '0', 无效: '1' }),
  tip: {
    title: '无效',
    text: '失效状态表示数据已从数据源下线或者基于官方文件认定该数据已失效，分类规则与企业/人员主页历史信息一致',
  },
}

// prettier-ignore
const searchedPeriod = period('发生时间', 'flowDate', [
  ['近一月', '1M'], ['近三月', '3M'], ['近半年', '6M'], ['近一年', '1y'], ['近三年', '3y'], ['近五年', '5y'],
])

const kinds = Object.fromEntries(courtKinds.map(({ name, type }) => [name, type]))
const { 司法拍卖: _, ...kindsOfCases } = kinds

export const recordBar: Bar = {
  menus: [kindsCondition, regions('法院地区'), searchedPeriod],
  more: [dataStatus, amount, cause, courtLevel],
  sendsEmptyLists: true,
}

// prettier-ignore
export const caseBar: Bar = {
  menus: [ticks('数据类型', 'type', kindsOfCases), regions('法院地区'), searchedPeriod],
  more: [
    one('案件类型', 'litigationType', { 民事案件: '2', 刑事案件: '1', 行政案件: '5', 保全案件: '4', 执行案件: '3', 其他: '0' }),
    cause,
    { ...one('最新进程', 'caseProcedureType', {}), faceted: true, read: readNamed },
    courtLevel,
  ],
}

export const latestStage: Condition = {
  ...ticks('最新进程', 'caseProcedureType', { 一审: '1', 二审: '2', 首次执行: '3', 恢复执行: '4', 其他: '0' }),
  text: chosen => chosen.map(({ label }) => label).join('，'),
}

// prettier-ignore
export const monitoredBar: Bar = {
  menus: [
    one('动态类型', 'litigationType', { 刑事案件: 1, 民事案件: 2, 执行案件: 3, 保全案件: 4, 行政案件: 5, 其他: 0 }),
    regions('法院省份'),
    period('发生时间', 'flowDate', [['近三月', '3M'], ['近半年', '6M'], ['近一年', '1y'], ['近三年', '3y'], ['近五年', '5y'], ['近十年', '10y']]),
    latestStage,
  ],
}

// prettier-ignore
export const dynamicsBar: Bar = {
  menus: [
    one('数据类型', 'type', kinds),
    { ...period('变更日期', 'changeDate', [['今天', '0d'], ['近7天', '6d'], ['近30天', '30d']]), empty: { start: '', end: '' } },
    one('动态类型', 'dynamicType', { 动态通知: 1, 进程通知: 2 }),
  ],
}
