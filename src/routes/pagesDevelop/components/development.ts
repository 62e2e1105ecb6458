import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'

export const developmentQuestion = (service: string, data: object) => ({
  path: `/vqr/api/v1/development/${service}`,
  data,
})

/**
 * The enterprise group from which this page was opened. If it was opened from elsewhere, `groupId` is empty, although
 * the store may still have the id of a group that was visited earlier.
 */
export function useGroup() {
  const { group, groupId } = useEnterpriseContext()
  const inGroup = group === '1'
  return { inGroup, groupId: inGroup ? groupId : '' }
}

/** A published ranking. The page of a ranking gets this record as JSON in its URL. */
export interface BillboardRecord {
  listName?: string | null
  typeName?: string | null
  listDate?: string | null
}
