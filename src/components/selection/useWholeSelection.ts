import { computed, reactive, ref, toRef } from 'vue'
import { useSelection } from './useSelection'

/**
 * A selection in a list that comes page by page, where a tap on "全选" stands for the rows that have not come too.
 * Rows ticked by hand never do: they fill its mark only once the list `isComplete`.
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
