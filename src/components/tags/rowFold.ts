import { nextTick, ref, type Ref } from 'vue'
import { inUnits } from '@/kit/layout'

/** The position of a chip in a row that wraps: its upper edge and its right end. */
interface ChipPlace {
  top: number
  end: number
}

/**
 * How many chips fit in the first `rows` rows if a button that is `button` wide follows them. If all chips fit without
 * a button, the result is their number.
 */
export function inRows(chips: ChipPlace[], room: number, button: number, rows = 2) {
  const [last, beyond] = [...new Set(chips.map(({ top }) => top))].slice(rows - 1)
  if (beyond === undefined) return chips.length
  let count = chips.findIndex(({ top }) => top === beyond)
  // If the last row has several chips, the button replaces the last chip. A chip that is alone in the last row stays if
  // the button fits beside it.
  if (chips[count - 2].top === last) count--
  while (chips[count - 1].top === last && chips[count - 1].end + button > room) count--
  return count
}

const placeOf = ({ offsetTop, offsetLeft, offsetWidth }: HTMLElement): ChipPlace => ({
  top: offsetTop,
  end: inUnits(offsetLeft + offsetWidth),
})

/**
 * Folds the chips in the element `row` to `rows` lines, followed by a button that unfolds them. `button` is the width
 * of this button. The returned `room` is the number of chips to draw. Call the returned `fold` after the chips have
 * changed.
 */
export function useRowFold(row: Readonly<Ref<HTMLElement | null>>, button: number, rows = 2) {
  const room = ref(Infinity)

  async function fold() {
    room.value = Infinity
    await nextTick()
    if (!row.value) return
    const chips = Array.from(row.value.children) as HTMLElement[]
    room.value = inRows(chips.map(placeOf), inUnits(row.value.getBoundingClientRect().width), button, rows)
  }

  return { room, fold }
}
