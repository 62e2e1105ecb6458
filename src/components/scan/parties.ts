import { enterpriseFrom, writeEnterprise } from '@/common/subject/enterprise'
import { writePerson } from '@/common/subject/person'
import { navigateTo, pageUrl } from '@/kit/pages'
import type { RiskLevel } from './levels'
import type { RoleFlags, Tie } from './roles'

/** The number of risks of one level that an enterprise or person has. */
export interface PartyLevel {
  riskLevel?: RiskLevel
  riskLevelName?: string | null
  riskLevelNum?: number | null
}

/**
 * A related enterprise or person, with the number of their risks of each level. For a person, `pid` and `entName` are
 * the person's id and name.
 */
export interface AffiliatedParty extends Tie, RoleFlags {
  pid?: string | null
  entName?: string | null
  entLogUrl?: string | null
  industryFirstCode?: string | null
  isCompany?: number | string | null
  riskLevelLists?: PartyLevel[] | null
}

export const isPerson = ({ isCompany }: AffiliatedParty) => Number(isCompany) === 2

/** Opens the risk scan of an enterprise or person. The scan shows only the risks of the level `risk`. */
export function openOwnScan(party: AffiliatedParty, risk: RiskLevel) {
  const { pid, entName, entLogUrl: logo, industryFirstCode } = party
  if (isPerson(party)) writePerson({ personId: pid, personName: entName, imageUrl: logo, code: industryFirstCode })
  else writeEnterprise(enterpriseFrom({ pid, entName, logo, industryFirstCode }))
  const page = isPerson(party) ? 'pagesCheckPersonnel/pagesRiskScan/scanInfo/scanInfo' : 'pagesScan/scan/scan'
  void navigateTo(pageUrl(page, { activeKey: 0, risk }))
}
