// How the scan's services filter findings and group them by category, type and item.
import { daysSince } from '../data/dates.ts'
import { groupBy } from '../data/dice.ts'
import { categories, categoryOf, isRisk, itemTextOf, levelNames, riskTypes, typeOf } from '../data/risks/findings.ts'
import type { Finding, RiskType } from '../data/risks/findings.ts'

type Asked = Record<string, any>

/** Whether a field of the request sets a filter. In the services of the risk scan, "", 0 and "0" mean no filter. */
export const isSet = (value: unknown) => Boolean(value) && value !== '0'

const fits = (own: unknown, asked: unknown) => !isSet(asked) || String(own) === String(asked)

/** The findings that match the requested level, types and dates. The first and the last day are included. */
export function filtered(findings: Finding[], asked: Asked) {
  const { riskLevel, startTime, endTime } = asked
  const category = asked.oneRiskType || asked.firstRiskType || asked.riskCodes
  const type = asked.twoRiskType || asked.secondRiskType || asked.riskType
  const oldest = isSet(startTime) ? daysSince(startTime) : Infinity
  const newest = isSet(endTime) ? daysSince(endTime) : -Infinity
  return findings.filter(
    ({ code, level, days }) =>
      days <= oldest &&
      days >= newest &&
      fits(level, riskLevel) &&
      fits(categoryOf(code), category) &&
      fits(code, type),
  )
}

export interface TypeGroup {
  type: RiskType
  findings: Finding[]
}

/** The findings by risk type, in the order of the scan. Types without a finding are left out. */
export function byType(findings: Finding[]): TypeGroup[] {
  const groups = groupBy(findings, typeOf)
  return riskTypes.filter(type => groups.has(type)).map(type => ({ type, findings: groups.get(type)! }))
}

export const byCategory = (findings: Finding[]) =>
  [...groupBy(byType(findings), ({ type }) => categoryOf(type.code))].map(([code, types]) => ({
    code,
    name: categories[code],
    count: types.reduce((sum, { findings }) => sum + findings.length, 0),
    types,
  }))

/**
 * Groups one party's findings of one type by item, largest group first. An item is a text such as "因<em>合同纠纷</em>被起诉".
 */
export const itemsOf = (findings: Finding[]) =>
  [...groupBy(findings, itemTextOf)]
    .map(([riskItem, { length }]) => ({ riskItem, riskNum: length }))
    .sort((a, b) => b.riskNum - a.riskNum)

const posOf = ({ code, level }: RiskType) => `risk-${code}-${level}`

/** The fields that describe a risk type. They are the same in all answers. */
export const typeFields = (type: RiskType) => ({
  riskType: String(type.code),
  riskTypeName: type.name,
  riskLevel: type.level,
  riskLevelName: levelNames[type.level],
  pos: posOf(type),
})

/** The number of findings of each risk type, also where it is 0. */
export function summaryOf(findings: Finding[]) {
  const groups = groupBy(findings, typeOf)
  return {
    riskCountNum: findings.length,
    riskLists: riskTypes.filter(isRisk).map(type => ({
      riskType: String(type.code),
      riskName: type.name,
      riskNum: groups.get(type)?.length ?? 0,
      colorType: type.level,
      pos: posOf(type),
    })),
  }
}

/** The options of the filter by type: the categories and the types that have findings. */
export const typeTreeOf = (findings: Finding[]) =>
  byCategory(findings).map(({ code, name, types }) => {
    const names = new Map(types.map(({ type }) => [String(type.code), type.name]))
    return { code, name, children: [...names].map(([code, name]) => ({ code, name })) }
  })
