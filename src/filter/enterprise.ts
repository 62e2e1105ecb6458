import { groups, type Group, type Option } from './enterpriseGroups'
import { isRange, isSame } from './enterpriseMarks'
import type { SummaryRow } from './summary'

/** A region or an industry in force; the code is empty for all of them. */
export interface Place {
  code: string
  name: string
}

/** The conditions in force. Null stands for a region or an industry that the user has not chosen yet. */
export interface Choice {
  region: Place | null
  industry: Place | null
  /** The chosen options by the key of their group, in the order they are sent. */
  chosen: Readonly<Record<string, readonly Option[]>>
}

type Lists = Record<string, unknown[]>
/** What the search sends: lists of codes, ranges and keys, and the code of the branch option. */
export type EnterpriseFilter = Record<string, unknown[] | string>
export type FilterDisplayMap = Record<string, string[]>

export const noChoice: Choice = {
  region: null,
  industry: null,
  chosen: Object.fromEntries(groups.map(({ key }) => [key, []])),
}

// prettier-ignore
const fields = [
  'pc', 'inc', 'enterpriseSize', 'participants', 'searchDateList', 'entStatus', 'regList', 'recList', 'entType', 'ct', 'zero', 'one', 'fundStage',
  'entBranch', 'scienceEnt', 'cerList', 'patentList', 'searchEntType', 'financingStage', 'haveCerList', 'haveScienceEnt', 'listedType',
]
const displayKeys = ['hy', 'dq', ...new Set(groups.map(group => group.display))]

const emptyLists = (keys: readonly string[]): Lists => Object.fromEntries(keys.map(key => [key, []]))

export function toFilter({ region, industry, chosen }: Choice): EnterpriseFilter {
  const lists = emptyLists(fields)
  if (region?.code) lists.pc.push(region.code)
  if (industry?.code) lists.inc.push(industry.code)
  for (const { key, kind, field } of groups) {
    for (const { value } of chosen[key]) {
      if (kind === 'fact') lists[value as string].push(key)
      else if (field !== 'searchKeys') lists[field!].push(value)
    }
  }
  return { ...lists, entBranch: String(lists.entBranch[0] ?? '') }
}

/** The fields in which the keyword is looked for; they travel beside the filter. */
export const toSearchKeys = ({ chosen }: Choice) => chosen.ssfw.map(({ value }) => value as string)

function textOf({ kind, title, display, unit = '' }: Group, { name, value }: Option) {
  if (isRange(value)) return `${value.start}${unit}至${value.end}${unit}`
  if (kind !== 'fact') return name
  return display === 'lxfs' ? `${title}：${name}` : name + title
}

/** The texts of all conditions in force, as the summary shows them. */
export function toDisplay({ region, industry, chosen }: Choice): FilterDisplayMap {
  const display = emptyLists(displayKeys) as FilterDisplayMap
  if (industry) display.hy.push(industry.name)
  if (region) display.dq.push(region.name)
  for (const group of groups) {
    display[group.display].push(...chosen[group.key].map(option => textOf(group, option)))
  }
  return display
}

/** For `summary`, in its order. */
// prettier-ignore
export const summaryRows: readonly SummaryRow[] = [
  ['hy', '所属行业：'], ['dq', '所属地区：'], ['ssfw', '搜索范围：'], ['qygm', '企业规模：'], ['cbrs', '参保人数：'], ['clnx', '成立年限：'],
  ['djzt', '登记状态：'], ['zczb', '注册资本：'], ['sjzb', '实缴资本：'], ['zzjg', '组织机构：'], ['jjlx', '经济类型：'], ['fzjg', '', '/'], ['lxfs', '', '/'],
  ['rzlc', '融资轮次：'], ['ssbk', '上市板块：'], ['ztb', '', '/'], ['zzzs', '资质证书：'], ['kjqy', '科技型企业：'], ['nsxy', '', '/'], ['sbxx', '', '/'],
  ['zllx', '专利类型：'], ['gjzl', '', '/'], ['fxxx', '', '/'],
]

/** The choice that a saved search was made with, from its two records. */
export function fromSaved(filter: object, display: object): Choice {
  const listIn =
    (record: object) =>
    (key: string): any[] =>
      [(record as Record<string, unknown>)[key]].flat().filter(Boolean)
  const [sent, texts] = [listIn(filter), listIn(display)]

  function place(field: string, key: string) {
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
    // both groups of this field are in one list, the organisations first
    const organisations = texts('zzjg').length
    return (key === 'zzjg' ? sent(field).slice(0, organisations) : sent(field).slice(organisations)).map(named)
  }

  return {
    region: place('pc', 'dq'),
    industry: place('inc', 'hy'),
    chosen: Object.fromEntries(groups.map(group => [group.key, optionsOf(group)])),
  }
}
