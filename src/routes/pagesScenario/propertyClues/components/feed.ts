import { withoutGaps } from '@/common/api/gaps'
import type { PropertyClueRecord } from '@/components/clues/clue'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import type { StatisticBucket } from '@/filter/options'

type Text = string | null

/**
 * A clue about the enterprise or person in `refEntInfo`. This is either the monitored one in `mainEntInfo`, or one that
 * is related to it.
 */
export interface ClueFeedRecord extends PropertyClueRecord {
  id: string | number
  collectStatus?: number | boolean | null
  mainEntInfo?: { pid?: Text; entName?: Text; imgUrl?: Text } | null
  refEntInfo?: { pid?: Text; entName?: Text } | null
  refEntTypeName?: Text
  imageUrl?: Text
  industryFirstCode?: Text
  estateFlowTypeName?: Text
}

export interface FeedBucket extends StatisticBucket {
  /** The option's code. Later answers have new counts: this code tells to which option a count belongs. */
  statisticCommonType?: string | number | null
}

/**
 * The three menus above the list of clues. Their options come from the first answer without filters. Later answers
 * change only the counts of the options.
 */
export function useFeedMenus() {
  const menus = ['财产流向', '财产类型', '线索类型'].map(name => useFacetMenu(name, undefined, { any: '全部' }))
  let offered: FeedBucket[][] | undefined

  function follow(groups: (FeedBucket[] | null)[] | null | undefined, isNarrowed: boolean) {
    const fresh = menus.map((_, index) => withoutGaps(groups?.[index]) ?? [])
    if (!isNarrowed) offered ??= fresh
    menus.forEach((menu, index) => menu.follow(recounted(offered?.[index], fresh[index])))
  }

  return { menus, follow }
}

function recounted(offered: FeedBucket[] | undefined, fresh: FeedBucket[]) {
  const counts = new Map(fresh.map(bucket => [bucket.statisticCommonType, bucket.statisticCount]))
  return offered?.length
    ? offered.map(bucket => ({ ...bucket, statisticCount: counts.get(bucket.statisticCommonType) }))
    : fresh
}
