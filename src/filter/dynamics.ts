// The filters of a list of risk events that the monitoring has reported ("dynamics"). For each filter, the page keeps
// the code of the chosen option. An empty code means that nothing is chosen.
import type { Days } from './periods'

export type Code = string | number

/** A category of risks, whose `children` are its risk types. A risk type is a node without children. */
export interface RiskTypeNode {
  code: Code
  value: string
  children?: RiskTypeNode[] | null
}

export interface Chip {
  code: Code
  label: string
}

export interface DynamicChoice {
  group: Code
  category: Code
  /** The risk type. Missing until the user taps one, and empty for "不限". */
  type?: Code
  grade: number | ''
  /** 1 for enterprises, 2 for persons. For both together, the pages send different values: "0", 0 or an empty text. */
  kind: Code
}

export const noChoice: DynamicChoice = { group: '', category: '', type: undefined, grade: '', kind: '' }

export const withAll = (label: string, chips: Chip[]): Chip[] => [{ code: '', label }, ...chips]

export const chipsOf = (nodes?: RiskTypeNode[] | null): Chip[] =>
  (nodes ?? []).map(({ code, value }) => ({ code, label: value }))

/** Options with short names, such as "司法" for "司法风险". */
export const shortChipsOf = (tree: RiskTypeNode[]) =>
  chipsOf(tree).map(({ code, label }) => ({ code, label: label?.includes('风险') ? label.slice(0, 2) : label }))

export function chosenTypes(tree: RiskTypeNode[], choice: DynamicChoice) {
  const category = tree.find(({ code }) => code === choice.category)
  return { category, type: category?.children?.find(({ code }) => code === choice.type) }
}

/** The filter fields of every request for reported risk events. */
export function filterFields(tree: RiskTypeNode[], choice: DynamicChoice, days: Days) {
  const { category, type } = chosenTypes(tree, choice)
  return {
    supervisoryStatus: choice.kind,
    groupId: choice.group,
    riskType: (type ? [type] : (category?.children ?? [])).map(({ code }) => code).filter(Boolean),
    riskGrade: choice.grade,
    startTime: days.start,
    endTime: days.end,
  }
}

export const filtersNothing = ({ group, category, grade, kind }: DynamicChoice, { start, end }: Days) =>
  ![group, category, grade, Number(kind), start, end].some(Boolean)

/** The total as the foot of a filter panel shows it: "999+" from 999 on. */
export const cappedTotal = (total?: number) => (total !== undefined && total >= 999 ? '999+' : total)
