import type { Fields } from '@/components/records/fields'
import type { Batch } from '@/components/records/usePagedList'
import { navigateTo, pageUrl } from '@/kit/pages'
import type { CompetingProduct } from './ProductCard.vue'

/** One service answers with competing and own products at once. */
export type Products = Fields<'competingInfo' | 'enterpriseBusinessBO', Batch<CompetingProduct>>

/** It pages each of them by fields of its own. */
export const productPaging = (competingPageCurrent: number, size: number, enterprisePageCurrent = 1) => ({
  competingPageCurrent,
  competingPageSize: size,
  enterprisePageCurrent,
  enterprisePageSize: size,
})

export const openProduct = ({ projectId, pid }: CompetingProduct) =>
  void navigateTo(pageUrl('pagesDevelop/business/detail', { projectId, pid }))
