import { computed, reactive, ref, toRef } from 'vue'
import { useSelection } from './useSelection'

/**
 * The ticked rows in a list that loads page by page. A tap on "全选" selects all rows, even those that haven't been
 * loaded yet. If the user ticks every loaded row by hand, only the loaded rows are selected.
 */
export function useWholeSelection<Id>(loaded: () => readonly Id[], isComplete: () => boolean) {
  const byHand = useSelection(loaded)
  const isWhole = ref(false)
  const isAll = computed(() => isWhole.value || (byHand.isAll && isComplete()))

  function clear() {
    isWhole.value = false
    byHand.clear()
  }

  function toggle(id: Id) {
    if (isWhole.value) byHand.toggleAll()
    isWhole.value = false
    byHand.toggle(id)
  }

  function toggleAll() {
    const whole = !isAll.value && loaded().length > 0
    clear()
    isWhole.value = whole
  }

  return reactive({
    editing: toRef(byHand, 'editing'),
    ids: computed(() => (isWhole.value ? [...loaded()] : byHand.ids)),
    isWhole,
    isAll,
    has: (id: Id) => isWhole.value || byHand.has(id),
    toggle,
    toggleAll,
    clear,
  })
}
