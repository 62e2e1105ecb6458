import type { HeaderTag } from '../records'

const grey = 'bg-ground text-faint'
const cyan = 'bg-cyan-600/10 text-cyan-700'
const red = 'bg-risk/10 text-risk'
const purple = 'bg-purple-600/10 text-purple-700'
const blue = 'bg-theme/10 text-theme'

/** The look of a profile's tag by its type; a tag of another type is not drawn. */
export const headerTagLooks: Record<number, string | undefined> = {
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
