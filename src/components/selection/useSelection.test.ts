/*
 * Takes one selection through a chain of ticks and list changes, in which each step starts from
 * the state that the previous one left.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useSelection } from './useSelection'

test('"all" is ticked only while every row is, and removed rows are no longer selected', () => {
  const rows = ref(['a', 'b'])
  const selection = useSelection(() => rows.value)
  const after = (change: () => unknown) => {
    change()
    return [selection.ids.join(''), selection.isAll]
  }
  expect(after(() => selection.toggle('b'))).toEqual(['b', false])
  expect(after(() => selection.toggle('a'))).toEqual(['ba', true])
  expect(after(() => rows.value.push('c'))).toEqual(['ba', false])
  // `toggleAll` stores a copy of the list, so the ids take the order of the rows: "ba" becomes
  // "abc".
  expect(after(selection.toggleAll)).toEqual(['abc', true])
  expect(after(() => selection.toggle('b'))).toEqual(['ac', false])
  expect(after(() => (rows.value = ['c']))).toEqual(['c', true])
  expect(after(selection.toggleAll)).toEqual(['', false])
  // `every` is true for an empty list, so `isAll` also needs at least one ticked row.
  expect(after(() => (rows.value = []))).toEqual(['', false])
})
