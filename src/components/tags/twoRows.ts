import { nextTick, ref, type Ref } from 'vue'
import { inUnits } from '@/kit/layout'

/** Where a chip of a wrapping row stands. */
export interface ChipPlace {
  top: number
  end: number
}

/** How many chips two rows hold beside a button that is `button` wide; all of them when there is no third row. */
export function inTwoRows(chips: ChipPlace[], room: number, button: number) {
  const [, second, third] = new Set(chips.map(({ top }) => top))
  if (third === undefined) return chips.length
  let count = chips.findIndex(({ top }) => top === third) - 1
  while (chips[count - 1].top === second && chips[count - 1].end + button > room) count--
  return count
}

const placeOf = ({ offsetTop, offsetLeft, offsetWidth }: HTMLElement): ChipPlace => ({
  top: offsetTop,
  end: inUnits(offsetLeft + offsetWidth),
})

/** Folds the chips of `row`, which is `width` px wide, to two rows: `room` tells how many show. `fold` measures again. */
export function useTwoRows(row: Readonly<Ref<HTMLElement | null>>, width: Readonly<Ref<number>>, button: number) {
  const room = ref(Infinity)

  async function fold() {
    room.value = Infinity
    await nextTick()
    const chips = Array.from(row.value?.children ?? []) as HTMLElement[]
    room.value = inTwoRows(chips.map(placeOf), inUnits(width.value), button)
  }

  return { room, fold }
}
