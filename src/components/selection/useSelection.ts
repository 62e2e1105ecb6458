import { computed, reactive, ref, shallowRef } from 'vue'

export type Selection<Id = any> = ReturnType<typeof useSelection<Id>>

/**
 * The rows that the user has ticked. `all` returns the ids of the rows in the list. Once a ticked row is no longer in
 * the list, it doesn't count as ticked.
 */
export function useSelection<Id>(all: () => readonly Id[]) {
  const ticked = shallowRef<readonly Id[]>([])
  const chosen = computed(() => {
    const present = new Set(all())
    return new Set(ticked.value.filter(id => present.has(id)))
  })
  const isAll = computed(() => chosen.value.size > 0 && all().every(has))

  function has(id: Id) {
    return chosen.value.has(id)
  }

  function set(ids: readonly Id[]) {
    ticked.value = ids
  }

  return reactive({
    /** Whether the rows show checkboxes. When the checkboxes are hidden, the ticks are kept. */
    editing: ref(false),
    /** The ids of the ticked rows, in the order in which they were ticked. */
    ids: computed(() => [...chosen.value]),
    isAll,
    has,
    toggle: (id: Id) => set(has(id) ? ticked.value.filter(other => other !== id) : [...ticked.value, id]),
    toggleAll: () => set(isAll.value ? [] : [...all()]),
    clear: () => set([]),
  })
}
