// The events of a court case, made from its records and stages.
import { recordKinds } from '../../src/config/recordKinds.ts'
import { remembered } from '../data/dice.ts'
import { numberOf, rolesIn, stageName, type Case, type Stage } from '../data/risks/cases.ts'
import { recordsOfCase, scheduledAgo, type CourtRecord } from '../data/risks/courtRecords.ts'
import { roles } from '../data/risks/courts.ts'
import { factsOf, type RiskRecord } from '../data/risks/riskRecords.ts'

export interface CaseDynamic {
  suit: Case
  /** 1 for a new record, 2 for a step of the proceedings. */
  dynamicType: 1 | 2
  /** The code of the record's kind, such as "wenshulist" for a judgment. In `recordKinds`, it is the field `flow`. */
  type?: string
  days: number
  content: string
}

const partiesIn = (suit: Case, stage: Stage) =>
  rolesIn(suit, stage)
    .map(([role, named]) => `${roles[role]}为${named.map(({ name }) => name).join('、')}`)
    .join('，')

function toldOf(record: CourtRecord): CaseDynamic[] {
  const { kind, case: suit, stage } = record
  const { name, flow: type } = recordKinds[kind]
  const told = { suit, type, days: kind === 'opencourt' ? scheduledAgo(record) : record.days }
  const content = `新增${name}，案号${numberOf(suit, stage)}，${partiesIn(suit, stage)}。`
  const dynamic = { ...told, dynamicType: 1, content } as const
  if (kind !== 'opencourt') return [dynamic]
  const { time, court } = factsOf(record as RiskRecord<'opencourt'>)
  return [dynamic, { ...told, dynamicType: 2, content: `案件定于${time}在${court}开庭。` }]
}

export const caseDynamicsOf = remembered((suit: Case): CaseDynamic[] => [
  ...recordsOfCase(suit).flatMap(toldOf),
  ...suit.stages.map<CaseDynamic>(stage => ({
    suit,
    dynamicType: 2,
    days: stage.began,
    content: `案件进入${stageName(stage)}阶段，由${stage.court.name}受理。`,
  })),
])
