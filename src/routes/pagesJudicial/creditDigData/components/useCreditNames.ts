import { computed, shallowRef } from 'vue'
import { industryTree, scienceKinds } from '@/filter/conditionLists'
import { onRetry } from '@/components/records/retry'
import type { TreeSource } from '@/filter/tree'

const lists = [industryTree, scienceKinds]
const isMissing = ({ failed, isEmpty }: (typeof lists)[number]) => failed.value || isEmpty.value

/**
 * The lists of regions, industries and kinds of technology enterprises, for menus and labels. `loadNames` loads them.
 */
export function useCreditNames() {
  const regions = shallowRef<readonly TreeSource[]>([])

  /**
   * Loads the lists for the menus. If a list has failed to load, it is loaded again only when the user taps a retry
   * button or opens a menu.
   */
  function loadNames() {
    for (const source of lists) if (!isMissing(source)) void source.load()
    import('@/data/regionTree').then(
      tree => (regions.value = tree.default),
      () => undefined, // The menu for regions reports a failure when it opens.
    )
  }

  onRetry(() => lists.filter(isMissing).forEach(({ load }) => load()))

  const names = computed(() => ({
    regions: regions.value,
    industries: industryTree.list.value,
    sciences: scienceKinds.list.value,
  }))
  return { names, loadNames }
}
