import { nextTick, ref, type Ref } from 'vue'
import { inUnits } from '@/kit/layout'

/** Where a chip of a wrapping row stands. */
interface ChipPlace {
  top: number
  end: number
}

/** How many chips some rows hold beside a button that is `button` wide; all of them when there is no further row. */
export function inRows(chips: ChipPlace[], room: number, button: number, rows = 2) {
  const [last, beyond] = [...new Set(chips.map(({ top }) => top))].slice(rows - 1)
  if (beyond === undefined) return chips.length
  let count = chips.findIndex(({ top }) => top === beyond)
  // The button takes the place of the last chip, unless that is the only one of its row.
  if (chips[count - 2].top === last) count--
  while (chips[count - 1].top === last && chips[count - 1].end + button > room) count--
  return count
}

const placeOf = ({ offsetTop, offsetLeft, offsetWidth }: HTMLElement): ChipPlace => ({
  top: offsetTop,
  end: inUnits(offsetLeft + offsetWidth),
})

/**
 * Folds the chips of `row` to two rows or more: `room` tells how many show. `fold` measures, and does so before what
 * was drawn anew is first seen: what lies below never stands under all rows.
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
