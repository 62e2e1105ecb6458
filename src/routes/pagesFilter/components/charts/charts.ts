/*
 * Describes as plain data which charts exist for an enterprise and for a person. An entry pairs
 * the component that draws a chart with `asks`, which turns an id into the list of questions for
 * the server. Path charts also name the `ranks` worker and relation charts the `forces` worker,
 * which compute the positions. A `code` is unique only within its own list, since `relationship`
 * is in both.
 */
import { graphQuestion, personQuestion, type Chart } from './chart'
import PathChart from './paths/PathChart.vue'
import RelationChart from './relations/RelationChart.vue'
import CompositionChart from './trees/CompositionChart.vue'
import PenetrationChart from './trees/PenetrationChart.vue'
import { structureQuestion } from './trees/structure'
import StructureChart from './trees/StructureChart.vue'
import { forces, ranks } from './workers'

/**
 * Two charts may share a picture: `equityDistribution` and `relationship` both use number 6.
 */
const picture = (number: number) => `/static/imgs/detail/charts/chart${number}.png`
/**
 * Takes the names first and the id later, so that the result fits `asks`. Gives one question per
 * name, in the order of the names: `equityPenetrate` gets two for the same `pid`, with
 * `getEquityInvestment` first.
 */
const byPid =
  (...names: string[]) =>
  (pid: string) =>
    names.map(name => graphQuestion(name, { pid }))

// prettier-ignore
export const enterpriseCharts: Chart[] = [
  { code: 'entGraph', name: '企业图谱', url: picture(1), draws: CompositionChart, asks: id => [graphQuestion('getEnterpriseGraph', { id })] },
  { code: 'equityStructure', name: '股权结构图', url: picture(2), draws: StructureChart, asks: (id, tab) => [structureQuestion(tab, id, true)], tabs: ['股东信息', '对外投资'] },
  { code: 'equityPenetrate', name: '股权穿透图', url: picture(3), draws: PenetrationChart, asks: byPid('getEquityInvestment', 'getOwnershipStructure') },
  { code: 'actualController', name: '实际控制人', url: picture(4), draws: PathChart, worker: ranks, asks: byPid('getActualController'), props: { kind: 'controllers' } },
  { code: 'beneficiary', name: '企业收益股东', url: picture(5), draws: PathChart, worker: ranks, asks: byPid('getBeneficiary'), props: { kind: 'beneficiaries' } },
  { code: 'equityDistribution', name: '企业股权分布', url: picture(6), draws: PathChart, worker: ranks, asks: byPid('getEquityDistribution'), props: { kind: 'distribution' } },
  { code: 'relationship', name: '关系图', url: picture(6), draws: RelationChart, worker: forces, asks: groupId => [graphQuestion('getGroupRelationGraph', { groupId })] },
]

// prettier-ignore
export const personCharts: Chart[] = [
  { code: 'userEquity', name: '股权穿透图', draws: PenetrationChart, asks: personId => [personQuestion('equityPenetration', { personId })], props: { person: true } },
  { code: 'relationship', name: '关系图', draws: RelationChart, worker: forces, asks: personId => [personQuestion('relationGraph', { personId })], props: { person: true } },
]
