import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useWholeSelection } from './useWholeSelection'

// prettier-ignore
test.each([
  ['every loaded row by hand is not the whole list', [1, 2], { ids: [1, 2], isAll: false, isWhole: false }],
  ['the next page leaves a few ticks alone', [2, 'page'], { ids: [2], isAll: false, isWhole: false }],
  ['the last row by hand fills the mark, and still names its ids', [1, 2, 'page', 3], { ids: [1, 2, 3], isAll: true, isWhole: false }],
  ['after "全选" new rows arrive ticked', [1, 'all', 'page'], { ids: [1, 2, 3], isAll: true, isWhole: true }],
  ['one untick ends "全选" for good', ['all', 1, 1, 'page'], { ids: [2, 1], isAll: false, isWhole: false }],
  ['"全选" over hand-ticked rows takes the whole list', [1, 2, 'all'], { ids: [1, 2], isAll: true, isWhole: true }],
  ['a filled mark clears', ['page', 1, 2, 3, 'all'], { ids: [], isAll: false, isWhole: false }],
])('%s', (_, steps, state) => {
  const loaded = ref([1, 2])
  const selection = useWholeSelection(() => loaded.value, () => loaded.value.length === 3)
  for (const step of steps) {
    if (step === 'page') loaded.value = [1, 2, 3]
    else if (step === 'all') selection.toggleAll()
    else selection.toggle(Number(step))
  }
  expect({ ...selection }).toMatchObject(state)
})
