/*
 * Replays a list of steps on a fresh selection and compares the state at the end. A number toggles
 * that row, 'all' taps "全选" and 'page' loads the third and last row.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useWholeSelection } from './useWholeSelection'

// prettier-ignore
test.each([
  ["ticking every loaded row by hand doesn't select the whole list", [1, 2], { ids: [1, 2], isAll: false, isWhole: false }],
  ['the next page leaves single ticks unchanged', [2, 'page'], { ids: [2], isAll: false, isWhole: false }],
  ['ticking every row of a complete list by hand ticks "全选", but still sends the ids', [1, 2, 'page', 3], { ids: [1, 2, 3], isAll: true, isWhole: false }],
  ['after "全选" the rows of the next page are ticked too', [1, 'all', 'page'], { ids: [1, 2, 3], isAll: true, isWhole: true }],
  ['unticking one row ends "全选", even if that row is ticked again', ['all', 1, 1, 'page'], { ids: [2, 1], isAll: false, isWhole: false }],
  ['"全选" selects the whole list even if every loaded row is ticked already', [1, 2, 'all'], { ids: [1, 2], isAll: true, isWhole: true }],
  ['a tap on the ticked "全选" clears the selection', ['page', 1, 2, 3, 'all'], { ids: [], isAll: false, isWhole: false }],
])('%s', (_, steps, state) => {
  const loaded = ref([1, 2])
  // The list counts as complete once it has three rows, so before 'page' two ticks by hand can't
  // make `isAll` true.
  const selection = useWholeSelection(() => loaded.value, () => loaded.value.length === 3)
  for (const step of steps) {
    if (step === 'page') loaded.value = [1, 2, 3]
    else if (step === 'all') selection.toggleAll()
    else selection.toggle(Number(step))
  }
  // The spread reads the current values into a plain object, and `toMatchObject` ignores what the
  // cases don't list, such as the methods.
  expect({ ...selection }).toMatchObject(state)
})
