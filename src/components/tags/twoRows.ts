/** Where a chip of a wrapping row stands. */
export interface ChipPlace { top: number; end: number }

/** How many chips two rows hold beside a button that is `button` wide; all of them when there is no third row. */
export function inTwoRows (chips: ChipPlace[], room: number, button: number) {
  const [, second, third] = new Set(chips.map(({ top }) => top))
  if (third === undefined) return chips.length
  let count = chips.findIndex(({ top }) => top === third) - 1
  while (chips[count - 1].top === second && chips[count - 1].end + button > room) count--
  return count
}
