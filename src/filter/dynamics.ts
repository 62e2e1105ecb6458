// What narrows a list of risk dynamics. Choices are held by their codes; an empty one is no choice.
import type { Days } from './periods'

export type Code = string | number

/** A category with its risk types, or one of those. */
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
  /** Missing until the second level is tapped; empty for its "不限". */
  type?: Code
  grade: number | ''
  /** 1 enterprises, 2 persons. Each page has its own word for all: "0", 0 or nothing. */
  kind: Code
}

export const noChoice: DynamicChoice = { group: '', category: '', type: undefined, grade: '', kind: '' }

/** A choice of all, followed by those that the server offers. */
export const withAll = (label: string, chips: Chip[]): Chip[] => [{ code: '', label }, ...chips]

export const chipsOf = (nodes?: RiskTypeNode[] | null): Chip[] =>
  (nodes ?? []).map(({ code, value }) => ({ code, label: value }))

/** "司法风险" is "司法" where room is short. */
export const shortChipsOf = (tree: RiskTypeNode[]) =>
  chipsOf(tree).map(({ code, label }) => ({ code, label: label?.includes('风险') ? label.slice(0, 2) : label }))

/** The chosen node of each level. */
export function chosenTypes(tree: RiskTypeNode[], choice: DynamicChoice) {
  const category = tree.find(({ code }) => code === choice.category)
  return { category, type: category?.children?.find(({ code }) => code === choice.type) }
}

/** The fields that every list of dynamics is asked with. */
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

/** The number at the foot of a panel. */
export const cappedTotal = (total?: number) => (total !== undefined && total >= 999 ? '999+' : total)
