import type { Fields } from '@/components/records/fields'
import type { Batch } from '@/components/records/usePagedList'
import { navigateTo, pageUrl } from '@/kit/pages'
import type { CompetingProduct } from './ProductCard.vue'

/**
 * The answer of the service for products. `competingInfo` holds competing products, `enterpriseBusinessBO` the
 * enterprise's own products.
 */
export type Products = Fields<'competingInfo' | 'enterpriseBusinessBO', Batch<CompetingProduct>>

/**
 * The paging fields of a request to the service for products. Competing products and own products are paged separately.
 */
export const productPaging = (competingPageCurrent: number, size: number, enterprisePageCurrent = 1) => ({
  competingPageCurrent,
  competingPageSize: size,
  enterprisePageCurrent,
  enterprisePageSize: size,
})

export const openProduct = ({ projectId, pid }: CompetingProduct) =>
  void navigateTo(pageUrl('pagesDevelop/business/detail', { projectId, pid }))
