import { ask } from '@/common/api/request'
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

export async function settingRiskRead(dynamic: RiskDynamic) {
  const { pid, personId, detailId: id } = dynamic
  const { ok } = await ask(
    '/user/api/v1/supervisory/settingRiskRead',
    [{ pid, personId, id, isCompany: pid ? 1 : 2 }],
    'POST',
  )
  if (ok) dynamic.read = true
}

/** Puts a dynamic into the collection or takes it out; false when that failed. */
export async function addRiskCollect(dynamic: RiskDynamic, collect: boolean) {
  const path = isOfPerson(dynamic)
    ? '/user/api/v1/personSupervisory/addPersonRiskCollect'
    : '/user/api/v1/supervisory/addRiskCollect'
  const map = [{ id: dynamic.detailId, pid: subjectIdOf(dynamic) }]
  const { ok } = await ask(path, { collectType: collect ? 1 : 2, map }, 'POST')
  if (ok) dynamic.collect = collect
  return ok
}
