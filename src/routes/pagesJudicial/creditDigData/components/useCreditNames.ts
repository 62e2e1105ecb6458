import { computed, shallowRef } from 'vue'
import { industryTree, scienceKinds } from '@/filter/conditionLists'
import { onRetry } from '@/components/records/retry'
import type { TreeSource } from '@/filter/tree'

const lists = [industryTree, scienceKinds]
const isMissing = ({ failed, isEmpty }: (typeof lists)[number]) => failed.value || isEmpty.value

/** What the menus offer and the labels name. None of it is fetched before `loadNames`. */
export function useCreditNames() {
  const regions = shallowRef<readonly TreeSource[]>([])

  /** A list that is missing waits for a retry, as which the opening of a menu counts. */
  function loadNames() {
    for (const source of lists) if (!isMissing(source)) void source.load()
    import('@/data/regionTree').then(
      tree => (regions.value = tree.default),
      () => undefined, // the menu of regions tells of that failure when it opens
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
