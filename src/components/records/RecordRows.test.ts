/*
 * Checks which rows stay unfolded when the rows of a page change. `Fold` keeps its state inside
 * the component, so the "!" lasts only while Vue keeps that component, and this depends on the key
 * that `RecordRows` gives the row.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick, ref, shallowReactive } from 'vue'
import { drawInPage, tap } from '@/kit/testing'
import RecordRows from './RecordRows'

interface Record {
  id: string
  text: string
}

/** A row that a tap unfolds. The text of an unfolded row ends in "!". */
const Fold = defineComponent({
  props: { text: String },
  setup(props) {
    const open = ref(false)
    return () => h('button', { onClick: () => (open.value = true) }, props.text + (open.value ? '!' : ''))
  },
})

/**
 * Makes one record per character, so "bcb" holds two records with the id "b". The first takes over
 * the key of the unfolded row, the second gets a new key and stays folded.
 */
const rowsOf = (text: string): Record[] => [...text].map(id => ({ id, text: id }))

// prettier-ignore
test.each([
  ['a row above is removed', rowsOf('bc'), 'b!c'],
  ['a refresh brings the same rows', rowsOf('abc'), 'ab!c'],
  ['a new row comes above', rowsOf('xabc'), 'xab!c'],
  ['its record has changed', [{ id: 'b', text: 'B' }], 'B!'],
  ['its own row is removed', rowsOf('ac'), 'ac'],
  ['another record gets the same id', rowsOf('bcb'), 'b!cb'],
  ['all rows are replaced', rowsOf('xyz'), 'xyz'],
])('a row stays expanded for its record, and for no other, when %s', async (_, next, shown) => {
  const list = shallowReactive({ rows: rowsOf('abc') })
  const draw = ({ row }: { row: Record }) => [h(Fold, { text: row.text })]
  const { root } = drawInPage({ render: () => h(RecordRows, { ...list, idOf: (row: Record) => row.id, draw }) })
  tap(root, 'b')
  list.rows = next
  await nextTick()
  expect(root.textContent).toBe(shown)
})
