/** Somebody with whom a person shares enterprises. */
export interface PersonListItem {
  personId?: string | null
  personName?: string | null
  industryFirstCode?: string | null
  /** How many enterprises the two share, and one of them. */
  partnerNum?: number | null
  representEnt?: string | null
  representPid?: string | null
  /** How many enterprises the partner has. */
  relateEntNum?: number | null
}

/** The field `ceInfo` of the page about two partners: the partner's row, and under "c_" the person whose row it is. */
export interface Cooperation extends PersonListItem {
  c_personId?: string
  c_name?: string
  c_code?: string
  /** 1 when the row was one of history. */
  type?: number
}
