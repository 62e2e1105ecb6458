/** A tag of an enterprise, as the server sends it. */
export interface EnterpriseTag {
  type: number
  /** The text of the tag. If the tag opens a dimension (kind of record), this is also the dimension's name. */
  name: string
  id?: number | string
  /** The code of the group that the dimension belongs to. Empty if the tag opens nothing. */
  parentPosition?: string
  /**
   * Only in the tags of shareholders. What a tap opens: 0 nothing, 1 a page with records, 2 the profile of an
   * enterprise.
   */
  jumpType?: number
  /** Only for the tag with the enterprise's former names. */
  historyTagEntityList?: { historyName: string; startDate: string }[]
}

const grey = 'bg-ground text-faint'
const blue = 'bg-theme/10 text-theme'
const red = 'bg-risk/10 text-risk'

/** The colours of a tag, by its `type`. Tags of other types aren't drawn. */
export const tagLooks: Record<number, string | undefined> = {
  [-1]: grey,
  1: grey,
  2: blue,
  3: red,
  4: blue,
  5: blue,
  6: blue,
  7: red,
}

const orange = 'bg-warn/10 text-warn'
const green = 'bg-good/10 text-good'

/** The badge for each value of an enterprise's `entStatus`. Other values have no badge. */
export type StatusBadges = Record<string, { name: string; look: string } | undefined>

export const statusBadges: StatusBadges = {
  1: { name: '存续', look: green },
  2: { name: '吊销', look: red },
  3: { name: '注销', look: orange },
  4: { name: '迁出', look: orange },
  8: { name: '歇业', look: orange },
  9: { name: '其他', look: orange },
}

/** The badges that `StatusBadge` shows by default, for example in the list of an enterprise's branches. */
export const recordBadges: StatusBadges = {
  ...statusBadges,
  8: { name: '停业', look: orange },
  9: { name: '其他', look: grey },
}

/** The badges on the map of nearby enterprises and in the list of new enterprises. */
export const discoveryBadges: StatusBadges = { ...statusBadges, 9: recordBadges[9] }

/** The badges in the lists of a person's enterprises. The services for persons use other codes. */
export const personListBadges: StatusBadges = {
  1: statusBadges[1],
  2: statusBadges[2],
  3: statusBadges[3],
  4: { name: '迁出', look: green },
  5: { name: '停业歇业', look: green },
  7: recordBadges[9],
}
