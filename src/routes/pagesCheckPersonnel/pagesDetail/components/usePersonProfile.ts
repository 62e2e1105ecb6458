/*
 * Sets up the requests behind a person's profile and ties their start to `useProfile`. The answers
 * for risks, partners and enterprises are lazy, and their `load` functions go into one list with
 * those for monitoring and groups. `useProfile` gets a callback that runs this list. The sections
 * pass through `inOrder`, while the monitoring state is returned beside them.
 */
import type { PageResult } from '@/common/api/request'
import { usePersonGroups } from '@/components/dimensions/groups'
import { inOrder } from '@/components/waiting/inOrder'
import { usePersonSupervisory } from '@/components/monitoring/useSupervisory'
import { useProfile, type Profile } from '@/components/profile/useProfile'
import { useAnswer } from '@/components/records/useAnswer'
import type { PersonListItem } from '../../components/partner'
import type { PersonEnterpriseRow } from '../../components/personEnterprise'
import type { PersonBaseInfo } from './records'
import { riskCardsOf } from './riskCards'

/** Loads everything that a person's profile shows. */
export function usePersonProfile(personId: string) {
  const firstPage = <Row>(path: string, pageSize: number) =>
    useAnswer<PageResult<Row>>(
      { path, method: 'POST', data: { personId, pageCurrent: 1, pageSize, isQueryHistory: 1 } },
      { lazy: true },
    )

  const risks = useAnswer(
    { path: '/vqr/api/v1/personRiskScanning/getPersonHomeStatistics', data: { personId } },
    { lazy: true, pick: riskCardsOf },
  )
  const partners = firstPage<PersonListItem>('/vqr/person/baseInfo/selectPartnerList', 10)
  const enterprises = firstPage<PersonEnterpriseRow>('/vqr/person/baseInfo/selectPersonRelateEntList', 3)
  // The name is passed as a function because `profile` is declared further down and its details
  // may not be there yet. Reading it here directly would throw.
  const supervisory = usePersonSupervisory(personId, () => profile.details?.personName)
  const groups = usePersonGroups(personId)

  // The loads are started one after another without waiting for their answers. A new lazy section
  // must be added here as well as to `sections`, or this callback won't load it.
  const loads = [risks.load, partners.load, enterprises.load, supervisory.searchEntSupervisory, groups.load]
  const profile: Profile<PersonBaseInfo> = useProfile(
    { personId },
    { quota: '/vqr/person/baseInfo/checkApiNum', details: '/vqr/person/baseInfo/selectPersonBaseInfo' },
    () => loads.forEach(load => load()),
  )
  return { profile, supervisory, sections: inOrder({ risks, partners, enterprises, groups }) }
}

export type PersonSections = ReturnType<typeof usePersonProfile>['sections']
