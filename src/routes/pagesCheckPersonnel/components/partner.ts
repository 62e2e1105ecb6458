/** A partner: somebody who is involved in the same enterprises as a person. */
export interface PersonListItem {
  personId?: string | null
  personName?: string | null
  industryFirstCode?: string | null
  /** The number of enterprises that both the person and the partner are involved in. `representEnt` is one of them. */
  partnerNum?: number | null
  representEnt?: string | null
  representPid?: string | null
  /** The number of the partner's enterprises. */
  relateEntNum?: number | null
}

/**
 * The parameter `ceInfo` of the page about a person and one partner. The fields that begin with "c_" are about the
 * person, the others about the partner.
 */
export interface Cooperation extends PersonListItem {
  c_personId?: string
  c_name?: string
  c_code?: string
  /** 1 for a former partner. */
  type?: number
}
