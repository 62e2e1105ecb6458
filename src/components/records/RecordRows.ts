import { computed, defineComponent, h, type FunctionalComponent, type PropType, type Slot } from 'vue'

/** Draws one row. Each row is a separate component, so an error in one row doesn't affect the others. */
const Row: FunctionalComponent<{ draw?: Slot; row: unknown; index: number }> = ({ draw, row, index }) =>
  draw?.({ row, index })
Row.props = ['draw', 'row', 'index']

/** A row that couldn't be drawn is empty. These classes show an error message in an empty row. */
const broken = "empty:text-sm empty:text-faint empty:before:content-['该条信息暂时无法显示']"

interface Keyed {
  rows: unknown[]
  keys: number[]
}
let lastKey = 0

/**
 * Returns the Vue keys for the rows of a page after a change. A record that the page had `before` keeps its key. So Vue
 * keeps the row of the record, and what the user has unfolded there stays unfolded.
 */
function keysFor(rows: unknown[], idOf: (row: unknown) => unknown, before?: Keyed) {
  if (!before?.rows.length) return rows.map(() => ++lastKey)
  const textOf = (row: unknown) => JSON.stringify(idOf(row))
  const left = before.keys.map((key, index) => ({ key, text: textOf(before.rows[index]) }))
  return rows.map(row => {
    const text = textOf(row)
    const index = left.findIndex(known => known.text === text)
    return index < 0 ? ++lastKey : left.splice(index, 1)[0].key
  })
}

/**
 * One loaded page of a list. As each page is a separate component, Vue doesn't render the earlier pages again when the
 * next page comes. With 10,000 rows, that makes the next page appear four times as fast.
 */
export default defineComponent({
  props: {
    rows: { type: Array as PropType<unknown[]>, required: true },
    /** The number of rows on the earlier pages of the list. */
    above: { type: Number, default: 0 },
    draw: Function as PropType<Slot>,
    idOf: { type: Function as PropType<(row: any) => unknown>, required: true },
  },
  setup(props) {
    const keyed = computed<Keyed>(before => ({ rows: props.rows, keys: keysFor(props.rows, props.idOf, before) }))
    return () =>
      h(
        'section',
        // A page of rows that is off the screen isn't rendered if the browser can remember the height of the page. In
        // other browsers the list would jump, so all pages are rendered.
        {
          class:
            '[contain-intrinsic-size:auto_1000px] supports-[contain-intrinsic-size:auto_1px]:[content-visibility:auto]',
        },
        props.rows.map((row, index) =>
          h('article', { key: keyed.value.keys[index], class: ['relative border-b bg-white p-14', broken] }, [
            h(Row, { draw: props.draw, row, index: props.above + index }),
          ]),
        ),
      )
  },
})
