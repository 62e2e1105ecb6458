/** One chip of an enterprise. */
export interface EnterpriseTag {
  type: number
  /** Also the name of the dimension that the tag opens. */
  name: string
  id?: number | string
  /** The group of that dimension, "" when the tag opens nothing. */
  parentPosition?: string
  /** On a shareholder's tags: 0 opens nothing, 1 the dimension, 2 the enterprise. */
  jumpType?: number
  /** On the tag of the former names. */
  historyTagEntityList?: { historyName: string; startDate: string }[]
}

const grey = 'bg-ground text-faint'
const blue = 'bg-theme/10 text-theme'
const red = 'bg-risk/10 text-risk'

/** The look of a chip by its type; a tag of another type is not drawn. */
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

/** The badge by an enterprise's status, `entStatus`; others have none. */
export const statusBadges: Record<string, { name: string; look: string } | undefined> = {
  1: { name: '存续', look: 'bg-good/10 text-good' },
  2: { name: '吊销', look: red },
  3: { name: '注销', look: orange },
  4: { name: '迁出', look: orange },
  8: { name: '歇业', look: orange },
  9: { name: '其他', look: orange },
}
