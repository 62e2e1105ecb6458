import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import type { Monitored } from './useMonitoring'

/** One new record of a monitored subject. Its other fields differ by `riskType`; `dynamicCards.ts` reads them. */
export interface RiskDynamic {
  detailId?: string | number | null
  riskType?: string | number | null
  /** 2 is a person, any other an enterprise. */
  isCompany?: number | string | null
  pid?: string | null
  personId?: string | null
  entName?: string | null
  personName?: string | null
  url?: string | null
  industryFirstCode?: string | null
  riskLevel?: number | string | null
  riskLevelName?: string | null
  altItem?: string | null
  updateDateTime?: string | null
  read?: boolean | null
  collect?: boolean | null
  [field: string]: any
}

export const isOfPerson = ({ isCompany }: RiskDynamic) => Number(isCompany) === 2

export const subjectIdOf = (dynamic: RiskDynamic) => (isOfPerson(dynamic) ? dynamic.personId : dynamic.pid) ?? ''

export const monitoredOf = (dynamic: RiskDynamic): Monitored =>
  isOfPerson(dynamic) ? { personId: subjectIdOf(dynamic), personName: dynamic.personName ?? '' } : subjectIdOf(dynamic)

/** What `PartyTile` needs. */
export const tileOf = (dynamic: RiskDynamic) => ({
  name: isOfPerson(dynamic) ? dynamic.personName : dynamic.entName,
  picture: dynamic.url,
  code: dynamic.industryFirstCode,
  person: isOfPerson(dynamic),
})

/** Another subject may have a record of the same id. */
export const keyOf = (dynamic: RiskDynamic) => `${subjectIdOf(dynamic)}:${dynamic.detailId}`

const read = ownChanges<boolean>()
const collected = ownChanges<boolean>()

export const isRead = (dynamic: RiskDynamic) => read.stateOf(keyOf(dynamic)) ?? Boolean(dynamic.read)
export const isCollected = (dynamic: RiskDynamic) => collected.stateOf(keyOf(dynamic)) ?? Boolean(dynamic.collect)
/** It is being collected or taken out. */
export const isMoving = (dynamic: RiskDynamic) => collected.isUnderway(keyOf(dynamic))

/** Takes what is read and collected from an answer. */
export function learnMarks(dynamics: RiskDynamic[], askedAt: number) {
  for (const dynamic of dynamics) {
    read.learn(keyOf(dynamic), dynamic.read ?? undefined, askedAt)
    collected.learn(keyOf(dynamic), dynamic.collect ?? undefined, askedAt)
  }
}

export function settingRiskRead(dynamic: RiskDynamic) {
  const { pid, personId, detailId: id } = dynamic
  const body = [{ pid, personId, id, isCompany: pid ? 1 : 2 }]
  return read.change([keyOf(dynamic)], true, () => ask('/user/api/v1/supervisory/settingRiskRead', body, 'POST'))
}

/** Puts a dynamic into the collection or takes it out; true when the server did. */
export async function addRiskCollect(dynamic: RiskDynamic, collect: boolean) {
  const path = isOfPerson(dynamic)
    ? '/user/api/v1/personSupervisory/addPersonRiskCollect'
    : '/user/api/v1/supervisory/addRiskCollect'
  const map = [{ id: dynamic.detailId, pid: subjectIdOf(dynamic) }]
  const answer = await collected.change([keyOf(dynamic)], collect, () =>
    ask(path, { collectType: collect ? 1 : 2, map }, 'POST'),
  )
  return Boolean(answer?.ok)
}
