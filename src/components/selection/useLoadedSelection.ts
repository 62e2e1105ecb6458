import { watch } from 'vue'
import { useSelection } from './useSelection'

/** A selection in a list that loads page by page. While all loaded rows are ticked, new rows are ticked too. */
export function useLoadedSelection<Id>(loaded: () => readonly Id[]) {
  const selection = useSelection(loaded)
  watch(loaded, (_, before) => {
    if (before.length && before.every(selection.has) && !selection.isAll) selection.toggleAll()
  })
  return selection
}
