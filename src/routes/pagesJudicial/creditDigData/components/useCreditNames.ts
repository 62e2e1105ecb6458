import { computed } from 'vue'
import { industryTree, scienceKinds } from '@/common/api/conditionLists'
import { lazyRegions } from '@/components/conditions/lazyRegions'
import { onRetry } from '@/components/records/retry'

const sources = [lazyRegions, industryTree, scienceKinds]

/** What the menus offer and the labels name. None of it is fetched before `loadNames`. */
export function useCreditNames() {
  onRetry(() => sources.forEach(({ failed, load }) => failed.value && load()))
  return {
    names: computed(() => ({
      regions: lazyRegions.list.value,
      industries: industryTree.list.value,
      sciences: scienceKinds.list.value,
    })),
    /** What has failed waits for a retry, as which the opening of a menu counts. */
    loadNames: () => sources.forEach(({ failed, load }) => failed.value || load()),
  }
}
