import { chipLooks } from '../../chipLooks'
import type { HeaderTag } from '../records'

const { grey, cyan, red, purple, blue } = chipLooks

/** The look of a profile's tag by its type; a tag of another type is not drawn. */
const headerTagLooks: Record<number, string | undefined> = {
  1: grey,
  2: cyan,
  3: red,
  4: purple,
  5: cyan,
  6: blue,
  7: red,
}

/** The tags that are drawn. */
export const shownTags = (tags?: HeaderTag[] | null) =>
  (tags ?? []).filter(({ name, type }) => name && headerTagLooks[type])

/** What `HeaderTagChip` draws of a tag. */
export const chipOf = ({ name, type, parentPosition }: HeaderTag) => ({
  name,
  look: headerTagLooks[type],
  arrow: type === 1 || Boolean(parentPosition),
})
