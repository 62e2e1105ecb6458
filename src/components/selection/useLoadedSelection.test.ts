/*
 * Loads two rows, ticks some of them and then adds a third, which may be ticked only if both were.
 */
import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import { useLoadedSelection } from './useLoadedSelection'

// prettier-ignore
test.each([
  ['all rows', [1, 2], [1, 2, 3]],
  ['some rows', [2], [2]],
  ['no row', [], []],
])('the rows of the next page are ticked only if all loaded rows are: %s ticked', async (_, ticked, after) => {
  const loaded = ref<number[]>([])
  const selection = useLoadedSelection(() => loaded.value)
  loaded.value = [1, 2]
  // The watcher runs once per flush. Without this wait it would see the empty list as the previous
  // one and never tick row 3.
  await nextTick()
  ticked.forEach(selection.toggle)
  loaded.value = [1, 2, 3]
  await nextTick()
  expect(selection.ids).toEqual(after)
})
