import { readJson } from '@/common/text/json'
import { groups, searchTable } from './enterpriseGroups'
import { isRange, isSame } from './enterpriseMarks'
import { ANY, type Group, type Option, type Table } from './groups'
import type { SummaryRow } from './summary'

/** A chosen region or industry. The code is empty if the user has chosen the option for all. */
export interface NamedCode {
  code: string
  name: string
}

/** The chosen conditions. Null stands for a region or an industry that the user has not chosen yet. */
export interface Choice {
  region: NamedCode | null
  industry: NamedCode | null
  /** The chosen options by the key of their group, in the order they are sent. */
  chosen: Readonly<Record<string, readonly Option[]>>
}

type Lists = Record<string, unknown[]>
/** What the search sends. Most fields are lists of codes, ranges or keys. The fields in `singles` are texts. */
export type EnterpriseFilter = Record<string, unknown[] | string>
type FilterDisplayMap = Record<string, string[]>

export const noChoiceIn = (table: Table): Choice => ({
  region: null,
  industry: null,
  chosen: Object.fromEntries(table.groups.map(({ key }) => [key, []])),
})
export const noChoice = noChoiceIn(searchTable)

const emptyLists = (keys: readonly string[]): Lists => Object.fromEntries(keys.map(key => [key, []]))

/** Fields that hold one text, not a list. */
const singles = ['entBranch', 'isListed']

/** The chosen options that filter, each with its group. "不限" filters nothing. */
const inForce = ({ chosen }: Choice, table: Table) =>
  table.groups.flatMap(group =>
    (chosen[group.key] ?? []).filter(({ value }) => value !== ANY).map(option => ({ group, option })),
  )

function sentBy({ key, kind, field, sent }: Group, option: Option): readonly [field: string, value: unknown] {
  return sent?.(option) ?? (kind === 'fact' ? [option.value as string, key] : [field!, option.value])
}

export function toFilter(choice: Choice, table = searchTable): EnterpriseFilter {
  const lists = emptyLists(table.fields)
  if (choice.region?.code) lists.pc.push(choice.region.code)
  if (choice.industry?.code) lists.inc.push(choice.industry.code)
  for (const { group, option } of inForce(choice, table)) {
    const [field, value] = sentBy(group, option)
    if (field !== 'searchKeys') lists[field].push(value)
  }
  return Object.fromEntries(
    table.fields.map(field => [field, singles.includes(field) ? String(lists[field][0] ?? '') : lists[field]]),
  )
}

/** The names of the fields in which the search looks for the keyword. They are sent beside the filter, not in it. */
export const toSearchKeys = (choice: Choice, table = searchTable) =>
  inForce(choice, table)
    .filter(({ group }) => group.field === 'searchKeys')
    .map(({ option }) => option.value as string)

function textOf({ kind, title, display, unit = '' }: Group, { name, value }: Option) {
  if (isRange(value)) return `${value.start}${unit}至${value.end}${unit}`
  if (kind !== 'fact') return name
  return display === 'lxfs' ? `${title}：${name}` : name + title
}

/** The texts of the chosen conditions, for the line that sums up the search. "不限" is left out. */
export function toDisplay(choice: Choice, table = searchTable): FilterDisplayMap {
  const display = emptyLists(table.displayKeys) as FilterDisplayMap
  if (choice.industry) display.hy = [choice.industry.name]
  if (choice.region) display.dq = [choice.region.name]
  for (const { group, option } of inForce(choice, table)) {
    display[group.display].push(group.text?.(option) ?? textOf(group, option))
  }
  return display
}

// prettier-ignore
export const summaryRows: readonly SummaryRow[] = [
  ['hy', '所属行业：'], ['dq', '所属地区：'], ['ssfw', '搜索范围：'], ['qygm', '企业规模：'], ['cbrs', '参保人数：'], ['clnx', '成立年限：'],
  ['djzt', '登记状态：'], ['zczb', '注册资本：'], ['sjzb', '实缴资本：'], ['zzjg', '组织机构：'], ['jjlx', '经济类型：'], ['fzjg', '', '/'], ['lxfs', '', '/'],
  ['rzlc', '融资轮次：'], ['ssbk', '上市板块：'], ['ztb', '', '/'], ['zzzs', '资质证书：'], ['kjqy', '科技型企业：'], ['nsxy', '', '/'], ['sbxx', '', '/'],
  ['zllx', '专利类型：'], ['gjzl', '', '/'], ['fxxx', '', '/'],
]

/**
 * Returns the conditions that the user had chosen in a saved search. `filter` has their codes, and `display` has their
 * names.
 */
export function fromSaved(filter: object, display: object): Choice {
  const listIn =
    (record: object) =>
    (key: string): any[] =>
      [(record as Record<string, unknown>)[key]].flat().filter(Boolean)
  const [sent, texts] = [listIn(filter), listIn(display)]

  function namedCode(field: string, key: string) {
    const [code = ''] = sent(field)
    const name = texts(key).at(-1) ?? code
    return name ? { code, name } : null
  }

  function optionsOf({ key, kind, field = '', display, options }: Group): Option[] {
    if (kind === 'fact') return options.filter(({ value }) => value && sent(value as string).includes(key))
    if (field === 'searchKeys') return options.filter(({ name }) => texts(display).includes(name))
    const named = (value: Option['value'], i: number) => ({
      name: options.find(option => isSame(option.value, value))?.name ?? texts(display)[i] ?? String(value),
      value,
    })
    if (field !== 'searchEntType') return sent(field).map(named)
    // Two groups share the field `searchEntType`. In its list, the codes of the group "zzjg" (types of organisation)
    // come first.
    const organisations = texts('zzjg').length
    return (key === 'zzjg' ? sent(field).slice(0, organisations) : sent(field).slice(organisations)).map(named)
  }

  return {
    region: namedCode('pc', 'dq'),
    industry: namedCode('inc', 'hy'),
    chosen: Object.fromEntries(groups.map(group => [group.key, optionsOf(group)])),
  }
}

/** Restores the choice of a saved search from JSON. If one of the two texts can't be read, nothing is chosen. */
export function readSaved(filterText?: string, displayText?: string) {
  const unreadable = {}
  const [filter, display] = [filterText, displayText].map(text => readJson(text, unreadable))
  return filter === unreadable || display === unreadable ? noChoice : fromSaved(filter, display)
}
