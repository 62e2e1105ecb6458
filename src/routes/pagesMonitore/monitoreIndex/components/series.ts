// Turns the answers for the monitoring overview into the data of its tiles and charts.
import { grades } from '@/components/monitoring/grades'
import type { Tone } from '@/components/tags/tones'
import type { Count, MonitoringOverview } from '../../components/overview'
import { categories } from '../../components/categories'

export interface RiskTrendPoint {
  riskTime?: string
  /** The day's number of monitoring events for each grade or each kind of record. A missing number means 0. */
  riskMap?: Record<string, number | null>
}

export interface Tile {
  name?: string
  num?: number
  tone: Tone
}

export interface Slice {
  name: string
  value: number
  labelText: string
}

export interface Trend {
  days: string[]
  series: { name: string; data: number[] }[]
}

export const dimensionSets = [
  ['经营范围变更', '终本案件', '法定代表人变更', '注册资本变更'],
  ['企业公告', '企业名称变更', '企业地址变更', '司法拍卖'],
  ['失信被执行人', '股权冻结', '行政处罚', '被执行人', '裁判文书'],
]

const dimensionTones: Record<string, Tone> = { 开庭公告: 'risk', 被执行人: 'warn', 送达公告: 'theme' }

/** Adds up the counts of one grade. A count with an unknown name is added to the grade `rest`. */
function countOf(counts: Count[], grade: string, rest: string) {
  const gradeOf = (name?: string) => (grades.some(known => known.name === name) ? name : rest)
  return counts.reduce((sum, { name, num }) => sum + (gradeOf(name) === grade ? Number(num) || 0 : 0), 0)
}

export const categoryTiles = ({ riskMap }: MonitoringOverview): Tile[] =>
  categories.flatMap(category =>
    (riskMap ?? []).filter(({ name }) => name === category.name).map(count => ({ ...count, tone: 'risk' as const })),
  )

export const gradeTiles = ({ gradeMap }: MonitoringOverview): Tile[] =>
  grades.map(({ name, tone }) => ({ name, tone, num: countOf(gradeMap ?? [], name, '利好') }))

export const dimensionTiles = ({ dimensionalityMap }: MonitoringOverview): Tile[] =>
  (dimensionalityMap ?? []).map(count => ({ ...count, tone: dimensionTones[count.name ?? ''] ?? 'caution' }))

export const slicesOf = ({ dimensionalityMap }: MonitoringOverview): Slice[] =>
  (dimensionalityMap ?? []).map(({ name, num }) => ({
    name: name ?? '',
    value: Math.ceil(Number(num) || 0),
    labelText: `${name ?? ''}:${num ?? 0}`,
  }))

const trendOf = (points: RiskTrendPoint[], names: string[], count: (day: Count[], name: string) => number): Trend => {
  const counts = points.map(({ riskMap }) =>
    Object.entries(riskMap ?? {}).map(([name, num]) => ({ name, num: num ?? 0 })),
  )
  return {
    days: points.map(({ riskTime }) => riskTime ?? ''),
    series: names.map(name => ({ name, data: counts.map(day => count(day, name)) })),
  }
}

export const gradeTrend = (points: RiskTrendPoint[]) =>
  trendOf(
    points,
    grades.map(({ name }) => name),
    (day, grade) => countOf(day, grade, '提示'),
  )

export const dimensionTrend = (points: RiskTrendPoint[], set: number) =>
  trendOf(points, dimensionSets[set], (day, dimension) => Number(day.find(({ name }) => name === dimension)?.num) || 0)

export const inPages = <Row>(rows: Row[], size: number) =>
  Array.from({ length: Math.ceil(rows.length / size) }, (_, page) => rows.slice(page * size, (page + 1) * size))

/** The labels of an axis from 0 to at least `most`: up to five round numbers. */
export function axisTo(most: number) {
  const least = Math.max(1, most / 4)
  const unit = 10 ** Math.floor(Math.log10(least))
  const step = [1, 2, 5, 10].find(factor => factor * unit >= least)! * unit
  return Array.from({ length: Math.max(1, Math.ceil(most / step)) + 1 }, (_, index) => index * step)
}
