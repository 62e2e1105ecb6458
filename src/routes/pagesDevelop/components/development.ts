import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'

export const developmentQuestion = (service: string, data: object) => ({
  path: `/vqr/api/v1/development/${service}`,
  data,
})

/** The store may still hold the id of a group that was visited earlier: it counts only on a page opened from there. */
export function useGroup() {
  const { group, groupId } = useEnterpriseContext()
  const inGroup = group === '1'
  return { inGroup, groupId: inGroup ? groupId : '' }
}

/** A published ranking. Its page is handed the whole record. */
export interface BillboardRecord {
  listName?: string | null
  typeName?: string | null
  listDate?: string | null
}
