import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import type { Fields } from '@/components/records/fields'
import type { IndexRecord } from '@/components/risks/indexRecord'
import type { Entity, EntityGroups } from '@/components/risks/partyRoles'
import type { Monitored } from './useMonitoring'

type Amount = number | string

/**
 * A monitoring event: a new record or a change of a monitored enterprise or person. `riskType` decides which fields the
 * event has.
 */
export interface RiskDynamic extends Subject, Content {
  detailId?: Amount | null
  riskType?: Amount | null
  riskLevel?: Amount | null
  riskLevelName?: string | null
  altItem?: string | null
  updateDateTime?: string | null
  read?: boolean | null
  collect?: boolean | null
}

interface Subject extends Fields<'pid' | 'personId' | 'entName' | 'personName' | 'url' | 'industryFirstCode'> {
  /** 2 for a person; any other value for an enterprise. */
  isCompany?: Amount | null
}

interface Content
  extends
    IndexRecord,
    Fields<'enfStatus' | 'enfSituation' | 'executeNo' | 'inv' | 'refereeDateTime' | 'courtDate' | 'content' | 'title'>,
    Fields<'altBefore' | 'altAfter' | 'altMsg' | 'altTime' | 'associatedChange' | 'planNo' | 'priClaSecType'>,
    Fields<'formatStartTime' | 'formatEndTime'>,
    Fields<'enfObject' | 'unPerFormPart' | 'froAm' | 'price' | 'totalAmount' | 'priClaSecAm' | 'impAm', Amount>,
    Fields<'beforeShareRatio' | 'afterShareRatio', Amount>,
    Fields<'startDate' | 'endDate', number>,
    Fields<'associatedSubject2' | 'associatedSubject3', Entity[]>,
    Fields<'downStock' | 'riseStock', Fields<'invName'>[]>,
    Fields<'addStockholder' | 'quitStockholder', Fields<'stockholderName'>[]> {
  partiesEntityList?: EntityGroups
  investmentBO?: (Fields<'entName' | 'legalPersonDesc' | 'regCap'> & Fields<'amount' | 'insto', Amount>) | null
}

export const isOfPerson = ({ isCompany }: RiskDynamic) => Number(isCompany) === 2

export const subjectIdOf = (dynamic: RiskDynamic) => (isOfPerson(dynamic) ? dynamic.personId : dynamic.pid) ?? ''

export const monitoredOf = (dynamic: RiskDynamic): Monitored =>
  isOfPerson(dynamic) ? { personId: subjectIdOf(dynamic), personName: dynamic.personName ?? '' } : subjectIdOf(dynamic)

/** The properties with which `PartyTile` draws the picture of the enterprise or person that the event is about. */
export const tileOf = (dynamic: RiskDynamic) => ({
  name: isOfPerson(dynamic) ? dynamic.personName : dynamic.entName,
  picture: dynamic.url,
  code: dynamic.industryFirstCode,
  person: isOfPerson(dynamic),
})

/**
 * A unique key of the event, or undefined if it has no id. `detailId` alone isn't unique: records of two enterprises or
 * persons can have the same id.
 */
export const keyOf = (dynamic: RiskDynamic) =>
  dynamic.detailId ? `${subjectIdOf(dynamic)}:${dynamic.detailId}` : undefined

const read = ownChanges<boolean>()
const collected = ownChanges<boolean>()

export const isRead = (dynamic: RiskDynamic) => read.stateOf(keyOf(dynamic)) ?? Boolean(dynamic.read)
export const isCollected = (dynamic: RiskDynamic) => collected.stateOf(keyOf(dynamic)) ?? Boolean(dynamic.collect)
/** Whether a request to add the event to the user's collection, or to remove it from there, is running. */
export const isCollectionChanging = (dynamic: RiskDynamic) => collected.isUnderway(keyOf(dynamic))

/** Stores which of the events in a server's answer the user has read or collected. */
export function learnMarks(dynamics: RiskDynamic[], askedAt: number) {
  for (const dynamic of dynamics) {
    read.learn(keyOf(dynamic), dynamic.read ?? undefined, askedAt)
    collected.learn(keyOf(dynamic), dynamic.collect ?? undefined, askedAt)
  }
}

/** Marks an event as read. Without an id, the server couldn't tell which event is meant, so nothing is sent. */
export function settingRiskRead(dynamic: RiskDynamic) {
  const { pid, personId, detailId: id } = dynamic
  if (!id) return
  const body = [{ pid, personId, id, isCompany: pid ? 1 : 2 }]
  return read.change([keyOf(dynamic)], true, () => ask('/user/api/v1/supervisory/settingRiskRead', body, 'POST'))
}

/** Adds an event to the user's collection, or removes it from there. Returns false if the server refuses. */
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
