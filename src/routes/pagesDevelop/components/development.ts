import type { CompetingProduct } from '@/components/ProductCard.vue'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import { navigateTo, pageUrl } from '@/kit/pages'

export const question = (service: string, data: object) => ({ path: `/vqr/api/v1/development/${service}`, data })

/** The store may still hold the id of a group that was visited earlier: it counts only on a page opened from there. */
export function useGroup() {
  const { group, groupId } = useEnterpriseContext()
  const inGroup = group === '1'
  return { inGroup, groupId: inGroup ? groupId : '' }
}

/** One service answers with competing and own products at once, and pages each by fields of its own. */
export const productPaging = (competingPageCurrent: number, size: number, enterprisePageCurrent = 1) => ({
  competingPageCurrent,
  competingPageSize: size,
  enterprisePageCurrent,
  enterprisePageSize: size,
})

export const openProduct = ({ projectId, pid }: CompetingProduct) =>
  void navigateTo(pageUrl('pagesDevelop/business/detail', { projectId, pid }))

/** A published ranking. Its page is handed the whole record. */
export interface BillboardRecord {
  listName?: string | null
  typeName?: string | null
  listDate?: string | null
}
