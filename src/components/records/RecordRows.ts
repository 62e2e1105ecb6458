import { computed, defineComponent, h, type FunctionalComponent, type PropType, type Slot } from 'vue'

/** A component of its own, so that a row that throws while it is drawn doesn't break the other rows. */
const Row: FunctionalComponent<{ draw?: Slot; row: unknown; index: number }> = ({ draw, row, index }) =>
  draw?.({ row, index })
Row.props = ['draw', 'row', 'index']

/** A row that couldn't be drawn is empty. These classes put a text into it that says so. */
const broken = "empty:text-sm empty:text-faint empty:before:content-['该条信息暂时无法显示']"

interface Keyed {
  rows: unknown[]
  keys: number[]
}
let lastKey = 0

/**
 * Keys for the new rows of a page. A record that was there `before` keeps its key, so that Vue keeps its row, with what
 * the user has unfolded in it.
 */
function keysFor(rows: unknown[], idOf: (row: unknown) => unknown, before?: Keyed) {
  if (!before?.rows.length) return rows.map(() => ++lastKey)
  const textOf = (row: unknown) => JSON.stringify(idOf(row))
  const left = before.keys.map((key, place) => ({ key, text: textOf(before.rows[place]) }))
  return rows.map(row => {
    const text = textOf(row)
    const place = left.findIndex(known => known.text === text)
    return place < 0 ? ++lastKey : left.splice(place, 1)[0].key
  })
}

/**
 * One loaded page of a list. Each page is a component of its own, so that Vue doesn't render the earlier pages again
 * when the next one comes: with 10,000 rows that is four times as fast.
 */
export default defineComponent({
  props: {
    rows: { type: Array as PropType<unknown[]>, required: true },
    /** The number of rows on the pages above. */
    above: { type: Number, default: 0 },
    draw: Function as PropType<Slot>,
    /** The list's own `idOf`, which tells its records apart. */
    idOf: { type: Function as PropType<(row: any) => unknown>, required: true },
  },
  setup(props) {
    const keyed = computed<Keyed>(before => ({ rows: props.rows, keys: keysFor(props.rows, props.idOf, before) }))
    return () =>
      h(
        'section',
        // Browsers that can remember the height of a page don't render it while it is off the screen. In others the
        // list would jump, so they render all pages.
        {
          class:
            '[contain-intrinsic-size:auto_1000px] supports-[contain-intrinsic-size:auto_1px]:[content-visibility:auto]',
        },
        props.rows.map((row, place) =>
          h('article', { key: keyed.value.keys[place], class: ['relative border-b bg-white p-14', broken] }, [
            h(Row, { draw: props.draw, row, index: props.above + place }),
          ]),
        ),
      )
  },
})
