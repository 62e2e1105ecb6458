import { chipLooks } from '../../chipLooks'
import type { HeaderTag } from '../records'

const { grey, cyan, red, purple, blue } = chipLooks

/** The look of each type of tag in a profile's first card. Tags of other types aren't drawn. */
const headerTagLooks: Record<number, string | undefined> = {
  1: grey,
  2: cyan,
  3: red,
  4: purple,
  5: cyan,
  6: blue,
  7: red,
}

/** The tags that are drawn. The server may send their `type` as a text. */
export const shownTags = (tags?: HeaderTag[] | null) =>
  (tags ?? []).filter(({ name, type }) => name && headerTagLooks[type]).map(tag => ({ ...tag, type: Number(tag.type) }))

/** The properties with which `HeaderTagChip` draws a tag. */
export const chipOf = ({ name, type, parentPosition }: HeaderTag) => ({
  name,
  look: headerTagLooks[type],
  arrow: type === 1 || Boolean(parentPosition),
})
